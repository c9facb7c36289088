using Game.Framework;

namespace Game.Gallery;

/// <summary>The pictures of an album.</summary>
public sealed class SODB_StillData : SODB_Manager<StillData>;

/// <summary>A picture of the album, or a room in which the lobby's people can stand.</summary>
public sealed class StillData : SODBListManager
{
    private int? _saveIndex;

    /// <summary>Its digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>The digit whose state its place in the album shows: its own, unless a row names another.</summary>
    public int SaveIndex
    {
        get => _saveIndex ?? Index;
        set => _saveIndex = value;
    }

    /// <summary>A room's bundle; or the names of pictures, joined by '@', and of their layers, by '-'. Whoever has seen one has seen the page.</summary>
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

    /// <summary>What somebody has written below the picture; '@' breaks a line.</summary>
    public string Caption { get; set; } = "";

    /// <summary>The small picture of a card that is still closed.</summary>
    public string Type { get; set; } = "";

    /// <summary>What moves in it. Of a room it is what is shown: paths of its parts, parted by '@'; empty for all.</summary>
    public string TemplateName { get; set; } = "";

    /// <summary>Comes with the end of this stage; empty for one that comes otherwise.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
