namespace Game.Gallery;

/// <summary>Where papers were found, or one of them.</summary>
public abstract class OfficialWork_base
{
    /// <summary>A paper that lies in a part of a place names only that part, and has -1 here.</summary>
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

/// <summary>A paper, and what one knows of it.</summary>
public sealed class OfficialWork_Detail : OfficialWork_base
{
    public int Index_Detail { get; set; }

    /// <summary>-1 for a paper that lies directly in a place.</summary>
    public int Index_SubCategory { get; set; }

    public string SubTitle { get; set; } = "";

    /// <summary>'@' breaks a line; the first one says where it was found.</summary>
    public string Comment { get; set; } = "";

    /// <summary>What moves on the picture, the name of its movement, and the bundle of both; empty for a paper that lies still.</summary>
    public string SpinePath { get; set; } = "";

    public string SpineAnimationName { get; set; } = "";

    public string SpineABtag { get; set; } = "";

    /// <summary>The film of which it tells, and its bundle; empty for none.</summary>
    public string MovieName { get; set; } = "";

    /// <summary>A bill lies in the atlas of the places, and has no bundle of its own.</summary>
    internal bool IsFrontispiece => ImageName.Contains("official_head", StringComparison.Ordinal);

    /// <summary>What must be there before it can be shown.</summary>
    internal IEnumerable<string> Bundles => new[] { IsFrontispiece ? "" : ImageName, SpineABtag }.Where(name => name != "").Distinct();

    /// <summary>Whether both lie in the same pile.</summary>
    internal bool LiesWith(OfficialWork_Detail other) =>
        Index_SubCategory == other.Index_SubCategory && (Index_SubCategory >= 0 || Index_MainCategory == other.Index_MainCategory);
}
