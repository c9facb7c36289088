namespace Game.Gallery;

/// <summary>A person in the gallery, with everything on his page.</summary>
public sealed class ProfileData
{
    /// <summary>The index of his digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>Part of the names of his pictures.</summary>
    public string SystemTag { get; set; } = "";

    public string Name_ja { get; set; } = "";

    public string Name_ruby { get; set; } = "";

    public string CV_Name { get; set; } = "";

    public string BirthDay { get; set; } = "";

    public string Height { get; set; } = "";

    public string Age { get; set; } = "";

    public string Hobby { get; set; } = "";

    public string LikeFood { get; set; } = "";

    public string DontLikeFood { get; set; } = "";

    /// <summary>'@' is a line break.</summary>
    public string Introduction_1 { get; set; } = "";

    /// <summary>His position and costume, parsed by <see cref="ProfileObject"/>.</summary>
    public string Costume { get; set; } = "";

    public string SampleVoice { get; set; } = "";

    /// <summary>The stage after which he is unlocked; empty if he is known from the start.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
