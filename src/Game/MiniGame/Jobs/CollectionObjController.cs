using System.Collections;
using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The shelf of a workplace: nine things that guests have lost there.</summary>
public sealed class CollectionObjController : TimeJobGameAbstract
{
    private const float PullWay = 4f;
    private const float PullEach = 6f;

    // Set by the template
    public Template InstantiateIconObject = null!;
    public Node tfIconListParent = null!;

    public void SetCollectionData(JobSpot jobSpot)
    {
        string spot = SM_MiniGameEx.ToStringFromEnum(jobSpot);
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(jobSpot);
        List<TimeJobGame_CollectionData> pieces = SceneManager.CSV_CollectionData[spot];
        Node.Part<Image>("UI/SpotName").Sprite = Assets.Sprite($"Atlas_AssistCommon/assist_result_{spot}");
        Node.Part<Text>("UI/SpotName/Text").Value = SceneManager.Words(spot);
        for (int i = 0; i < pieces.Count; i++)
            AddPiece(pieces[i], i, spot, record.Collection.StatusAt(i) != StatusDigitString.None);
        int found = record.Collection.Count(digit => digit != '0');
        Node.Part("UI/Img_complete").Active = found == record.Collection.Length;
        Node.Part<Text>("UI/Text_Complete").Value = string.Create(CultureInfo.InvariantCulture, $"{found}/{record.Collection.Length}");
        if (jobSpot == JobSpot.dining && record.Collection[3..5] == "11")
            Run(PullGloves());
        float saved = TimeJobGame_MainManager.GetPercentageToShorten(record, inHundredths: true);
        Node.Part<Text>("UI/Text_Bonus").Value = string.Create(CultureInfo.InvariantCulture,
            $"{SceneManager.Words("collection_bonus_off")} <color=#DBA900><size=50>{saved:00}</size>%</color> {SceneManager.Words("collection_bonus_RequiredTime")}");
    }

    private void AddPiece(TimeJobGame_CollectionData piece, int index, string spot, bool isFound)
    {
        Node icon = InstantiateIconObject.Create(tfIconListParent);
        icon.Name = piece.ID;
        Show(icon.Part<ResultIcon>("Icon"), piece, spot, isFound);
        UIButton button = icon.Get<UIButton>()!;
        button.mSoundName = isFound ? UIButton.SoundName.button : UIButton.SoundName.cancel;
        button.Clicked += () =>
        {
            if (TimeJobGame_Collection.isDebugChangeHaveMode)
                ChangeHave(index, spot, !isFound);
            else if (isFound)
                ShowDetail(piece, spot);
            else
                AppScene.instance?.ShowOverflowNotice(SceneManager.Words("collection_NotDrop"));
        };
    }

    private void ChangeHave(int index, string spot, bool isFound)
    {
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(spot);
        record.Collection = record.Collection.WithStatus(index, isFound ? 1 : 0);
        SM_MiniGame.SaveSpotSaveData(spot, record, isSpotLvUp: true, sync: true);
        TimeJobGame_Collection shelves = GC_TimeJobMainMng.GC_Panel_TimeJob.GC_Collection;
        shelves.HideCollectionList();
        shelves.ShowCollectionList();
    }

    private static void Show(ResultIcon icon, TimeJobGame_CollectionData piece, string spot, bool isFound) =>
        icon.SetCollectionIcon(isFound ? Assets.Sprite($"Atlas_Collection/{piece.ID}") : null, piece.Rarity, spot);

    private void ShowDetail(TimeJobGame_CollectionData piece, string spot)
    {
        Node body = GC_PopupController.Ask(SceneManager.Words("collection_DetailPopup_Title"), no: "btn_close", yes: "", body: Template.Of("ArchiveDetail"))
            .Window.TemplateObject!;
        Show(body.Part<ResultIcon>("ResultIcon"), piece, spot, isFound: true);
        body.Part<Text>("Text_Title").Value = piece.Name;
        body.Part<Text>("Text_Detail").Value = piece.DetailInfo.Replace('@', '\n');
    }

    /// <summary>The left glove and the right one reach for each other.</summary>
    private IEnumerator PullGloves()
    {
        while (true)
        {
            yield return Waits.Seconds(PullEach);
            Pull("dining_Collection04", PullWay);
            Pull("dining_Collection05", -PullWay);
        }

        void Pull(string glove, float way) => tfIconListParent.Part<ResultIcon>($"{glove}/Icon").IconImage.Node.PunchPosition(new Vector2(way, 0f), 0.6f, 4);
    }
}
