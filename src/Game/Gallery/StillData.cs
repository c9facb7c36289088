using Game.Framework;

namespace Game.Gallery;

/// <summary>A picture of the album, or a room in which the lobby's people can stand.</summary>
public sealed class StillData : SODBListManager
{
    private string[] _sysNames = [""];

    /// <summary>Its digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>A room's bundle.</summary>
    public string SysName
    {
        get => _sysNames[0];
        set => _sysNames = value == "" ? _sysNames : value.Split('@');
    }

    public string GameName { get; set; } = "";

    /// <summary>What of a room is shown: paths of its parts, parted by '@'. Empty for all.</summary>
    public string TemplateName { get; set; } = "";

    /// <summary>Comes with the end of this stage; empty for one that comes otherwise.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
