using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Trusted time and a saved date. The first press saves the time, the next one compares it with the present and deletes it.</summary>
public sealed class AppSamle_DateTime : ExtendedBehaviour<SM_AppSamle>
{
    internal const string Key = "time_GroupName_KeyName ";

    [FromContent]
    public void Btn_Event_Click() => CheckInternetAndNTPtime(time =>
    {
        if (time is not { } now)
            return;
        DateTime? saved = PPManager.GetDataTime(Key);
        if (saved is null)
        {
            PPManager.SetDataTime(Key, now, autoSync: true);
            DebugEx.Log($"{now}");
            return;
        }
        DebugEx.Log(now > saved ? $"{now}は{saved}より後の日時" : now == saved ? $"{now}は{saved}は同じ日時" : $"{now}は{saved}より前の日時");
        if (now > saved)
            PPManager.SetDataTime(Key, null, autoSync: true);
    });
}
