namespace Game.Gallery;

/// <summary>A face of a person in one of his costumes.</summary>
public sealed class ZUV_GalleryFaceData
{
    private static readonly string[] SkinsAfterExtraChapter = ["69", "81"];

    public string Skin { get; set; } = "";

    public string Face { get; set; } = "";

    public string Mouth { get; set; } = "";

    /// <summary>Returns a list for each costume, in the order of the sheet. The last one that belongs to the extra chapter is left out until its end.</summary>
    public static List<List<ZUV_GalleryFaceData>> ByCostume(IEnumerable<ZUV_GalleryFaceData> faces, bool knowsExtraChapter)
    {
        var costumes = new List<List<ZUV_GalleryFaceData>>();
        foreach (ZUV_GalleryFaceData face in faces)
        {
            if (costumes.Count == 0 || costumes[^1][0].Skin != face.Skin)
                costumes.Add([]);
            costumes[^1].Add(face);
        }
        int secret = knowsExtraChapter ? -1 : costumes.FindLastIndex(costume => SkinsAfterExtraChapter.Contains(costume[0].Skin));
        if (secret >= 0)
            costumes.RemoveAt(secret);
        return costumes;
    }
}
