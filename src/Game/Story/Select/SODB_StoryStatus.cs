using Game.Framework;

namespace Game.Story;

/// <summary>All stages, in the order of the chart.</summary>
public sealed class SODB_StoryStatus : SODB_Manager<StoryStatus>
{
    public StoryStatus? SelectData(int index) => SODataBase.Find(row => row.Index == index);
}

/// <summary>A stage on the chart.</summary>
public sealed class StoryStatus : SODBListManager
{
    public int Index;

    /// <summary>"1_3", or "shuttle_3" in the extra chapter.</summary>
    public string StoryNo = "";

    /// <summary>Where it takes place: "hall" for the shadow picture "room_hall" of the chart.</summary>
    public string Room = "";

    /// <summary>The stages that lead here, joined by '-'; null for a chapter's first.</summary>
    public string? FromStage;

    /// <summary>The column, counted from 1, and how many half rows the stage is above the middle.</summary>
    public string PosX = "";
    public string PosY = "";

    /// <summary>'@' is a line break.</summary>
    public string StoryTitle = "";

    /// <summary>Empty or "side" for a plain stage. "end", "trueend" and others are also the names of its mark.</summary>
    public string StoryType = "";
    public string StoryHint = "";

    /// <summary>The rank that the stage needs; empty if it needs none.</summary>
    public string MissionLv = "";

    internal StageId Id => StageId.Of(StoryNo);

    internal string[] FromStages => FromStage?.Split('-') ?? [];
}
