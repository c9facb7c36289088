using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Saved values. The start of a key names the value's type. A whole record can be one value.</summary>
public sealed class AppSamle_PPManager : ExtendedBehaviour<SM_AppSamle>
{
    private const string Record = "string_Sample_Json_001";

    [FromContent]
    public void Sample()
    {
        SmapleJson record = PPManager.GetJson<SmapleJson>(Record) ?? new SmapleJson();
        record.ExpA++;
        PPManager.SetJson(Record, record, autoSave: true, autoSync: true);
        DebugEx.Log($"_SmapleJson => {JsonRecord.Write(record)}");

        // Even if the game is killed in between, the player has both or neither
        PPManager.Together(() =>
        {
            PPManager.SetInt("int_GroupName_KeyName ", 1, autoSync: true);
            PPManager.SetBool("bool_GroupName_KeyName ", true, autoSync: true);
        });
    }

    public sealed class SmapleJson
    {
        public string Name = "string Name";
        public int ExpA = 10;
        public int ExpB = 20;
        public int ExpC = 30;
        public float floatValue = 0.5f;
        public bool isFlg;
    }
}
