namespace Game.Home;

/// <summary>A music that the player can choose for the lobby.</summary>
public sealed class BGMData
{
    private string[] _sysNames = [""];

    /// <summary>Its digit in the saved states.</summary>
    public int Index { get; set; }

    public int SaveIndex { get; set; }

    /// <summary>It plays as "bgm/" and this, from the bundle "bgm_" and this.</summary>
    public string SysName
    {
        get => _sysNames[0];
        set => _sysNames = value == "" ? _sysNames : value.Split('@');
    }

    public string GameName { get; set; } = "";

    public string TemplateName { get; set; } = "";

    /// <summary>Who plays it, and where, parted by '@'.</summary>
    public string Text { get; set; } = "";
}
