// These members work, but the game itself does not call them.

using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.Backend;

/// <summary>The rows of the missions: how often the player has done something, and which missions are complete.</summary>
public sealed partial class AWS_APIManager
{
    public IEnumerator IsExistUserMissionCount(Action<bool, bool> result) => IsExist(new UserMissionCount(), result);

    public IEnumerator IEnumerator_CreateUserMissionCount(Action<bool> result, bool checkExist) => Create(new UserMissionCount(), result, checkExist);

    public IEnumerator IEnumerator_GetUserMissionCount(Action<bool, UserMissionCount> result) => Read(new UserMissionCount(), result);

    public IEnumerator IsExistUserMissionDailyState(Action<bool, bool> result) => IsExist(new UserMissionDailyState(), result);

    public IEnumerator IEnumerator_CreateUserMissionDailyState(Action<bool> result, bool checkExist) => Create(UserMissionDailyState.Saved, result, checkExist);

    public IEnumerator IEnumerator_GetUserMissionDailyState(Action<bool, UserMissionDailyState> result) => Read(new UserMissionDailyState(), result);

    public IEnumerator IsExistUserMissionBeginnerState(Action<bool, bool> result) => IsExist(new UserMissionBeginnerState(), result);

    public IEnumerator IEnumerator_CreateUserMissionBeginnerState(Action<bool> result, bool checkExist) =>
        Create(UserMissionBeginnerState.Saved, result, checkExist);

    public IEnumerator IEnumerator_GetUserMissionBeginnerState(Action<bool, UserMissionBeginnerState> result) => Read(new UserMissionBeginnerState(), result);

    public IEnumerator IsExistUserMissionNormalState(Action<bool, bool> result) => IsExist(new UserMissionNormalState(), result);

    public IEnumerator IEnumerator_CreateUserMissionNormalState(Action<bool> result, bool checkExist) =>
        Create(new UserMissionNormalState(), result, checkExist);

    public IEnumerator IEnumerator_GetUserMissionNormalState(Action<bool, UserMissionNormalState> result) => Read(new UserMissionNormalState(), result);
}

public sealed record UserMissionCount() : TableRecord("user-mission-count")
{
    public string assistCount = "0";
    public string backgroundCount = "0";
    public string callBellCount = "0";
    public string costumeCount = "0";
    public string exchangeItemCount = "0";
    public string feverCount = "0";
    public string gachaCount = "0";
    public string gachaboxCount = "0";
    public string garbageCount = "0";
    public string loginCount = "0";
    public string rouletteCount = "0";
}

public sealed record UserMissionDailyState() : TableRecord("user-mission-daily-state")
{
    public string mission1_state = "0";
    public string mission2_state = "0";
    public string mission3_state = "0";
    public string mission4_state = "0";
    public string mission5_state = "0";
    public string mission6_state = "0";

    /// <summary>The current state on this device.</summary>
    internal static UserMissionDailyState Saved => new()
    {
        mission1_state = State(1),
        mission2_state = State(2),
        mission3_state = State(3),
        mission4_state = State(4),
        mission5_state = State(5),
        mission6_state = State(6),
    };

    private static string State(int mission) => PPManager.GetInt(PPKey.Mission_State("Daily", mission)).ToString(CultureInfo.InvariantCulture);
}

public sealed record UserMissionBeginnerState() : TableRecord("user-mission-beginner-state")
{
    public string mission1_state = "0";
    public string mission2_state = "0";
    public string mission3_state = "0";
    public string mission4_state = "0";
    public string mission5_state = "0";
    public string mission6_state = "0";
    public string mission7_state = "0";
    public string mission8_state = "0";
    public string mission9_state = "0";

    /// <summary>The current state on this device.</summary>
    internal static UserMissionBeginnerState Saved => new()
    {
        mission1_state = State(1),
        mission2_state = State(2),
        mission3_state = State(3),
        mission4_state = State(4),
        mission5_state = State(5),
        mission6_state = State(6),
        mission7_state = State(7),
        mission8_state = State(8),
        mission9_state = State(9),
    };

    private static string State(int mission) => PPManager.GetInt(PPKey.Mission_State("Beginner", mission)).ToString(CultureInfo.InvariantCulture);
}

public sealed record UserMissionNormalState() : TableRecord("user-mission-normal-state")
{
    public string mission_data = "";
}
