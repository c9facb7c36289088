namespace Game.Gallery;

/// <summary>Base class for papers and the places where they were found.</summary>
public abstract class OfficialWork_base
{
    /// <summary>-1 for a paper in a part of a place: it refers only to that part.</summary>
    public int Index_MainCategory { get; set; }

    public string ImageName { get; set; } = "";
}

public sealed class OfficialWork_MainCategory : OfficialWork_base
{
    /// <summary>The folder of its papers.</summary>
    public string SystemTag { get; set; } = "";
}

/// <summary>A part of a place.</summary>
public sealed class OfficialWork_SubCategory : OfficialWork_base
{
    public int Index_SubCategory { get; set; }
}

/// <summary>A paper, and what is known about it.</summary>
public sealed class OfficialWork_Detail : OfficialWork_base
{
    public int Index_Detail { get; set; }

    /// <summary>-1 for a paper that belongs directly to a place.</summary>
    public int Index_SubCategory { get; set; }

    public string SubTitle { get; set; } = "";

    /// <summary>'@' is a line break; the first line says where it was found.</summary>
    public string Comment { get; set; } = "";

    /// <summary>The template of the moving part, its clip, and the bundle of both; empty for none.</summary>
    public string SpinePath { get; set; } = "";

    public string SpineAnimationName { get; set; } = "";

    public string SpineABtag { get; set; } = "";

    /// <summary>The film to which it leads, and its bundle; empty for none.</summary>
    public string MovieName { get; set; } = "";

    /// <summary>The pictures of bills are in the atlas of the places, not in bundles of their own.</summary>
    internal bool IsFrontispiece => ImageName.Contains("official_head", StringComparison.Ordinal);

    /// <summary>The bundles that must be loaded to show it.</summary>
    internal IEnumerable<string> Bundles => new[] { IsFrontispiece ? "" : ImageName, SpineABtag }.Where(name => name != "").Distinct();

    /// <summary>Whether both belong to the same place and part.</summary>
    internal bool LiesWith(OfficialWork_Detail other) =>
        Index_SubCategory == other.Index_SubCategory && (Index_SubCategory >= 0 || Index_MainCategory == other.Index_MainCategory);
}
