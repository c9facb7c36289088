using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Gacha;
using Game.Story;

namespace Game.Debug;

/// <summary>The debug menus: the pieces of all cards, the whole save, and every line of the running stage.</summary>
public sealed partial class DebugMenu : DebugMenuManager
{
    private const string AllCards = "999";
    private const string OfGroup = "Group";
    private const string OfCard = "Item";
    private const string Everything = "ALLDataDelete";
    private const int NoCount = -1;
    private const int MostLogins = 9999;

    private static SM_Gacha Box => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_Gacha>()!;

    private static GameMainController Stage => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!.MainController;

    /// <summary>Opens a menu over the scene and all its popups. A menu that is already open is replaced.</summary>
    /// <param name="CallSendMessage">The method that fills the menu.</param>
    public static void ShowDebugMenu(string CallSendMessage, int OpenTabNo = 0, string path = "debug/DebugMenu", Action? OnPopupClose = null)
    {
        Tree.First<DebugMenu>()?.DestroyPopup();
        DebugMenu menu = Template.Of(path).Create(GC_PopupController.PopupPanel).Get<DebugMenu>()!;
        menu.Evcallbacks_Int = _ => OnPopupClose?.Invoke();
        menu.MenuOpen(CallSendMessage, OpenTabNo);
    }

    [FromContent]
    public void DebugMenu_GachaCard(int OpenTabNo)
    {
        var menu = new C_DebugMenuBtn();
        menu.AddBtn_Text(1, AllCards, "全カード更新", "全解放", "初期化");
        for (int i = 0; i < Box.Groups.Count; i++)
            menu.AddBtn_Text(1, $"{i}{OfGroup}", $"{Box.Groups[i].ID}の全カード更新", "全解放", "初期化");
        for (int i = 0; i < Box.Cards.Count; i++)
            menu.AddBtn_Item(2, $"{i}{OfCard}", "", Box.Cards[i].Detail, changePoint: 1);
        CreateMenuDebugButtonList(menu, DebugBtnEvent_GachaCard, ["ALL", "ガチャグループ別", "カード別(解放枚数)"], OpenTabNo);
    }

    [FromContent]
    public void DebugMenu_CommonApp(int OpenTabNo)
    {
        var menu = new C_DebugMenuBtn();
        menu.AddBtn_Text(1, Everything, "全データの削除", "", "削除");
        menu.AddBtn_Item(1, PPKey.int_Mission_Login, "", "ログイン回数", changePoint: 1);
        CreateMenuDebugButtonList(menu, DebugBtnEvent_CommonApp, ["ALL"], OpenTabNo);
    }

    [FromContent]
    public void DebugMenu_Game(int OpenTabNo)
    {
        var menu = new C_DebugMenuBtn();
        foreach ((string tag, string line) in Stage.Blocks)
            menu.AddBtn_Text(1, tag, $"{tag}　{Mark().Replace(line, "")}", "show", "");
        CreateMenuDebugButtonList(menu, DebugBtnEvent_Game, ["人物"], OpenTabNo);
    }

    private void DebugBtnEvent_GachaCard(string mKey, int mEventType, int mAddValue)
    {
        int value = NoCount;
        List<string> changed = [];
        if (NumberOf(mKey, OfCard) is { } card)
        {
            string id = Box.Cards[card].ID;
            int owned = SM_Gacha.GetGachaCard_Json(id, sync: true).OwnedCount;
            int change = GetCount(mAddValue, owned, CardPictures.PieceCount, mEventType == (int)PressKind.Reset, mEventType == (int)PressKind.Fill);
            value = owned + change;
            if (change != 0)
                Have(id, value);
        }
        else
        {
            IEnumerable<string> cards = NumberOf(mKey, OfGroup) is { } group ? Box.Groups[group].CardIds : Box.Cards.Select(each => each.ID);
            foreach (string id in cards)
                Have(id, mEventType == (int)PressKind.Fill ? CardPictures.PieceCount : 0);
        }
        if (changed.Count > 0)
        {
            AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(null, [.. changed]);
            Box.GachaEndMethod();
            DebugUpdateInfo(DescriptiveOf(mKey));
        }
        UpdateViewField(mKey, value);

        void Have(string id, int pieces)
        {
            PPManager.SetJson(PPKey.json_Gacha_Card(id), new GachaCard_Json
            {
                PieceList = new string('1', pieces).PadRight(CardPictures.PieceCount, '0'),
                AllComplete = pieces == CardPictures.PieceCount,
            });
            changed.Add(PPKey.json_Gacha_Card(id));
            Box.Update_GallerySPStillStatus(id);
        }
    }

    private void DebugBtnEvent_CommonApp(string mKey, int mEventType, int mAddValue)
    {
        if (mKey != Everything)
        {
            UpdateViewField(mKey, PPkeyValueUpdate(mKey, mAddValue, MostLogins, mEventType));
            return;
        }
        DestroyPopup();                                 // the question takes its place
        Background.Run(DeleteAll());
    }

    /// <summary>Deletes the save and starts as a new player. The path of the writer's own sheets is kept, since it does not belong to the player.</summary>
    private static IEnumerator DeleteAll()
    {
        const string Folder = "debug_localFilePath";
        Answer<bool> isSure = GC_PopupController.Ask("整份存檔", "船客、進度和備份都會刪掉，@拿不回來。@接著回到標題，從新船客開始。", "留著", "全部刪掉");
        yield return isSure;
        if (!isSure)
            yield break;
        string folder = PPManager.GetString(Folder);
        PPManager.DELETE_ALL();
        AppManager.InitAppData();
        PPManager.SetString(Folder, folder);
        SceneLoadManager.Instance?.LoadScene(SceneName.Title);          // the title creates the new player
    }

    /// <summary>Shows the line that was chosen, and closes all popups that would cover it.</summary>
    private void DebugBtnEvent_Game(string mKey, int mEventType, int mAddValue)
    {
        GC_PopupController.PopupClose(isAll: true);
        Stage.ShowTalk(mKey);
        DestroyPopup();
    }

    /// <summary>Matches markup and line breaks.</summary>
    [GeneratedRegex("@|<[^>]*>")]
    private static partial Regex Mark();

    private static int? NumberOf(string key, string kind) =>
        key.EndsWith(kind, StringComparison.Ordinal) && int.TryParse(key.AsSpan(..^kind.Length), CultureInfo.InvariantCulture, out int number) ? number : null;
}
