using Game.Framework;

namespace Game.App;

/// <summary>
/// If the back end has refused a change, tells the player by name what he has lost or regained, in place of the popup that may still promise it to him. Never
/// in a stage or at work: there it waits until he comes back.
/// </summary>
public sealed class TakenBackNotice : ExtendedBehaviour
{
    private static readonly SceneName[] Quiet =
        [SceneName.Title, SceneName.Home, SceneName.StorySelect, SceneName.Shop, SceneName.Mission, SceneName.Gacha, SceneName.Gallery];

    /// <summary>Prefixes of the saved values that matter to the player, and how to name them: by an item, or by a text.</summary>
    private static readonly (string Start, string Thing)[] Things =
    [
        (PPKey.json_User_Coin, AppItemKey.appitem_coin),
        (PPKey.json_StoryKey, AppItemKey.appitem_storykey),
        (PPKey.int_User_GachaMedal, AppItemKey.appitem_piece),
        ("json_Gacha_Card_", "Kept_Card"),
        (PPKey.string_Home_BGM, "Kept_Music"),
        (PPKey.string_Home_Background, "Kept_Backdrop"),
        (PPKey.string_Home_Character, "Kept_Company"),
        (PPKey.string_Minigame_SkinData, "Kept_Costume"),
        (PPKey.string_Minigame_RoomData, "Kept_Room"),
    ];

    private readonly List<string> _names = [];

    /// <summary>The manager of the scene that still shows the old values.</summary>
    private Node? _stale;

    protected override void OnCreated() => PPManager.TakenBack += Note;

    protected override void OnDestroyed() => PPManager.TakenBack -= Note;

    protected override void OnUpdate(float delta)
    {
        if (_names.Count == 0 || !Taps.Enabled || !Quiet.Contains(SceneLoadManager.GetActiveSceneName()))
            return;
        string text = GlobalText.Get_Common("TakenBack").Replace("%A", string.Join('、', _names), StringComparison.Ordinal);
        _names.Clear();
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Text_Info_Title, text, "btn_close", (PopupCallback _) =>
        {
            if (_stale.Exists())
                SceneLoadManager.Instance?.RefreshThisScene();
        }, PopupCloseMode.AutoSingle);
    }

    private void Note(string key)
    {
        string thing = Things.FirstOrDefault(thing => key.StartsWith(thing.Start, StringComparison.Ordinal)).Thing ?? key.Replace("json_", "", StringComparison.Ordinal);
        if ((AppItemMnager.AppItemData.SelectData(thing)?.ItemName ?? GlobalText.Find_Common(thing)) is not { } name)
            return;
        _stale = Tree.Tagged(GlobalData.Tag_SceneManager);
        if (!_names.Contains(name))
            _names.Add(name);
    }
}
