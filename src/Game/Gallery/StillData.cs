using Game.Framework;

namespace Game.Gallery;

/// <summary>The pictures of an album.</summary>
public sealed class SODB_StillData : SODB_Manager<StillData>;

/// <summary>A picture of the album, or a room for the lobby.</summary>
public sealed class StillData : SODBListManager
{
    private int? _saveIndex;

    /// <summary>The index of its digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>The index of the digit that decides its status in the album: its own, unless a row names another.</summary>
    public int SaveIndex
    {
        get => _saveIndex ?? Index;
        set => _saveIndex = value;
    }

    /// <summary>
    /// For a room, its bundle. Otherwise the names of pictures, joined by '@', and of their layers, joined by '-'. One of them is enough to unlock the page.
    /// </summary>
    public string SysName
    {
        get => Layers[0];
        set
        {
            if (!string.IsNullOrEmpty(value))
                (ArrayStill, Layers) = (value.Split('@'), value.Split('@', '-'));
        }
    }

    public string[] ArrayStill { get; private set; } = [""];

    public string[] Layers { get; private set; } = [""];

    public string GameName { get; set; } = "";

    /// <summary>The text below the picture; '@' is a line break.</summary>
    public string Caption { get; set; } = "";

    /// <summary>The small picture of a locked card.</summary>
    public string Type { get; set; } = "";

    /// <summary>The film, or the animation of a card. For a room, the paths of its visible parts, separated by '@'; empty for all.</summary>
    public string TemplateName { get; set; } = "";

    /// <summary>The stage after which it is unlocked; empty if it is unlocked in another way.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
