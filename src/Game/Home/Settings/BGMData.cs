namespace Game.Home;

/// <summary>A track for the lobby.</summary>
public sealed class BGMData
{
    private string[] _sysNames = [""];

    /// <summary>The index of its digit in the saved states.</summary>
    public int Index { get; set; }

    public int SaveIndex { get; set; }

    /// <summary>Its sound is "bgm/" plus this name, in the bundle "bgm_" plus this name.</summary>
    public string SysName
    {
        get => _sysNames[0];
        set => _sysNames = value == "" ? _sysNames : value.Split('@');
    }

    public string GameName { get; set; } = "";

    public string TemplateName { get; set; } = "";

    /// <summary>The musicians and the place, separated by '@'.</summary>
    public string Text { get; set; } = "";
}
