using Game.App;
using Game.Framework;

namespace Game.Story;

public sealed partial class SM_GameDebug
{
    private const string SavePrefix = "string_";

    private static string[] SavedFlags => [.. PPManager.GetString(PPKey.string_gamesaveflag).Split(',').Where(key => key != "").Distinct()];

    /// <summary>Lists all flags, so that a writer can change and delete them.</summary>
    public void ShowDebugLog()
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, "旗標", Template.Of("StoryUI/Flags"), "btn_close");
        Node body = window.TemplateObject!;
        GameAutoSaveController flags = SceneManager.SaveController;
        body.Part<Button>("Button_save").Clicked += () => Change(flags.SaveDataToPrefs);
        body.Part<Button>("Button_AutoDebug").Clicked += () => Change(flags.CleatAutoSaveData);
        body.Part<Button>("Button_setting").Clicked += ShowSettingPanel;
        List();

        void List()
        {
            Node memory = Clear(body.Part("Memory/Content/Flag"));
            foreach ((string key, string value) in flags.FlagDictionary)
                Add(memory, key, value, null, () => flags.FlagDictionary.Remove(key));
            Node saved = Clear(body.Part("Saved/Content/Flag"));
            foreach (string key in SavedFlags)
            {
                bool isSwitch = PPManager.GetString(key).TryParseBool(out bool isOn);
                Action? flip = isSwitch ? () => PPManager.SetString(key, isOn ? "0" : "1", autoSave: true, autoSync: true) : null;
                Add(saved, key.TrimStart(SavePrefix), !isSwitch ? key : isOn ? "yes" : "no", flip, () => DeleteSaved(key));
            }
        }

        void Change(Action change)
        {
            change();
            List();
        }

        void Add(Node pattern, string key, string value, Action? flip, Action delete)
        {
            Node row = pattern.Copy(pattern.Parent);
            row.Active = true;
            row.Part<Text>("Key").Value = key;
            row.Part<Text>("Value/Text").Value = value;
            if (flip is not null)
                row.Part<Button>("Value").Clicked += () => Change(flip);
            row.Part<Button>("Delete").Clicked += () => Change(delete);
        }
    }

    /// <summary>Removes all rows except the hidden one from which they are copied.</summary>
    private static Node Clear(Node pattern)
    {
        foreach (Node row in pattern.Parent!.Children.ToArray())
        {
            if (row != pattern)
                row.Destroy();
        }
        return pattern;
    }

    private static void DeleteSaved(string key)
    {
        PPManager.DeleteKey(key, autoSync: true);
        PPManager.SetString(PPKey.string_gamesaveflag, string.Join(',', SavedFlags.Where(other => other != key)), autoSave: true, autoSync: true);
    }
}
