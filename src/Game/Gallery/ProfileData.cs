namespace Game.Gallery;

/// <summary>Somebody whom one can get to know, and all that stands on his page.</summary>
public sealed class ProfileData
{
    /// <summary>The digit in the saved states.</summary>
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

    /// <summary>'@' breaks a line.</summary>
    public string Introduction_1 { get; set; } = "";

    /// <summary>Where he stands, and what he wears there; <see cref="ProfileObject"/> reads it.</summary>
    public string Costume { get; set; } = "";

    public string SampleVoice { get; set; } = "";

    /// <summary>The stage whose end makes him known; empty for one who is known from the beginning.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
