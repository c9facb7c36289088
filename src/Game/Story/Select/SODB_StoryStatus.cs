using Game.Framework;

namespace Game.Story;

/// <summary>All stages, in the order of the chart.</summary>
public sealed class SODB_StoryStatus : SODB_Manager<StoryStatus>
{
    public StoryStatus? SelectData(int index) => SODataBase.Find(row => row.Index == index);
}

/// <summary>A stage as it stands in the chart.</summary>
public sealed class StoryStatus : SODBListManager
{
    public int Index;

    /// <summary>"1_3", or "shuttle_3" in the extra chapter.</summary>
    public string StoryNo = "";

    /// <summary>Where it plays: the shadow picture "room_hall" of the chart is "hall".</summary>
    public string Room = "";

    /// <summary>The stages that lead here, joined by '-'; null for a chapter's first.</summary>
    public string? FromStage;

    /// <summary>The column, counted from 1, and the half row.</summary>
    public string PosX = "";
    public string PosY = "";

    /// <summary>'@' breaks its line.</summary>
    public string StoryTitle = "";

    /// <summary>Empty or "side" for a plain stage; "end", "trueend" and others name its mark, too.</summary>
    public string StoryType = "";
    public string StoryHint = "";

    /// <summary>The rank that the stage needs; empty for none.</summary>
    public string MissionLv = "";

    internal string[] FromStages => FromStage?.Split('-') ?? [];
}
