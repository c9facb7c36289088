using System.Collections;
using System.Numerics;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The results after a shift: wages are stamped, trunks open, and two gauges fill.</summary>
public sealed class Result_Popup : TimeJobGameAbstract
{
    private const float FirstIconSeconds = 0.8f;
    private const float IconStep = 0.2f;
    private const int IconsSeen = 5;

    // Set by the template
    public Template InstanceResultIcon = null!;
    public Node CharacterUI = null!;
    public Node Bun = null!;
    public ScrollView ScrollView = null!;
    public Node Content = null!;
    public Text Note = null!;
    public UIButton Btn_Skip = null!;
    public UIButton Button_Ad = null!;
    public UIButton Button_Next = null!;
    public Text text_coin = null!;
    public Result_PopupTextAnim PopupTextAnim = null!;
    public ResultGageAnimation_UserRank GageAnim_UserRank = null!;
    public ResultGageAnimation_SpotLv GageAnim_SpotLv = null!;

    private Sequence? _icons;

    public ResultIcon? TimeCoinResultIcon { get; private set; }

    public Action? CloseAction { get; set; }

    public Action? MovieAdsAction { get; set; }

    public void PlayPopupAnimation(TimeJobGame_Result result) => Run(Play(result));

    public void CloseByBackKey()
    {
        if (Btn_Skip.Node.Active)
            Btn_Skip.Click();
        else if (Button_Next.IsInteractable)
            Button_Next.Click();
    }

    [FromContent]
    public void Btn_Close_Click()
    {
        GC_TimeJobMainMng.GC_Panel_TimeJob.Attention_archive();
        CloseAction?.Invoke();
    }

    [FromContent]
    public void Btn_MovieAds_Click() => MovieAdsAction?.Invoke();

    /// <summary>Skips the animation.</summary>
    [FromContent]
    public void Btn_Skip_Click() => _icons?.Complete();

    /// <summary>For developers: the two gauges alone.</summary>
    public void Debug_GageAnim(TimeJobGame_Result result)
    {
        ShowGages(result);
        Run(FillGages());
    }

    /// <summary>For developers: how fast everything moves.</summary>
    public static void AnimationTime(float speed) => Clock.Scale = speed;

    private void ShowGages(TimeJobGame_Result result)
    {
        GageAnim_UserRank.InitUI(result.OldUser, result.UserSaveData);
        GageAnim_SpotLv.InitUI(result.Wages!.Spot, result.OldSpotExp);
        GageAnim_SpotLv.SetSpotLabel(SceneManager.Words(result.SpotName), Assets.Sprite($"Atlas_AssistCommon/assist_result_{result.SpotName}"));
    }

    private IEnumerator FillGages()
    {
        AudioExtentions.Play("ui/gauge");
        Run(GageAnim_SpotLv.PlayGageAnimation());
        yield return GageAnim_UserRank.PlayGageAnimation();
    }

    private IEnumerator Play(TimeJobGame_Result result)
    {
        string spot = result.SpotName;
        AudioExtentions.Play("bgm/assist_result");
        ShowGages(result);
        CreateResultCharacter("neko", -290f);
        CreateResultCharacter(Workplace.Of(spot).Worker, 140f);
        Note.Alpha = 0f;
        Btn_Skip.Node.Active = false;
        Button_Ad.GreyedOut(true);
        Button_Next.GreyedOut(true);
        PopupTextAnim.textAnime();
        yield return Waits.Seconds(FirstIconSeconds);
        yield return CreateIcon(result.Wages!.Icons, spot);
        yield return FillGages();
        Bun.Active = false;                             // while the player looks at the numbers
        try
        {
            yield return PlayLvupAnimation(result.OldUser.Lv, result.UserSaveData.Lv);
        }
        finally
        {
            if (Button_Next.Exists())                   // the player may have left the scene
            {
                Button_Ad.GreyedOut(false);             // whatever happens, the player can leave
                Button_Next.GreyedOut(false);
            }
        }
    }

    private void CreateResultCharacter(string name, float x)
    {
        Node figure = CharacterUI.AddChildFromAssetbundle("mg_assets", $"MiniGame/mg_assets/TemplateResult/ResultChara_{name}")!;
        figure.LocalPosition = new Vector2(x, 0f);
        Puppet puppet = figure.GetBelow<Puppet>()!;
        string joy = World.Current.Chance.Next(1, 101) < 50 ? "result" : "result2";
        puppet.Play(joy, loops: false, mixSeconds: 0f);
        puppet.Then($"{joy}_loop", loops: true, mixSeconds: 0f);
    }

    /// <summary>Puts down all trunks one after another, and then opens them together.</summary>
    private IEnumerator CreateIcon(List<RewardIconData> finds, string spot)
    {
        var icons = new Sequence(Node);
        var opening = new Sequence(Node);
        var known = new List<(ResultIcon Icon, int Coins)>();
        for (int i = 0; i < finds.Count; i++)
        {
            ResultIcon icon = InstanceResultIcon.Create(Content).Get<ResultIcon>()!;
            Fill(icon, finds[i], spot);
            if (i == 0)
            {
                TimeCoinResultIcon = icon;
                icons.Append(icon.PlayAnimation_Coin());
                continue;
            }
            icons.Insert((i + 1) * IconStep, icon.PlayAnimation_Treasure_View(pitch: 1f + i * 0.06f));
            opening.Join(icon.PlayAnimation_Treasure_Open(hasSound: i == 1));
            if (!finds[i].isNewGet)
                known.Add((icon, finds[i].Value));
        }
        int hidden = finds.Count - IconsSeen;
        if (hidden > 0)
            icons.Insert(0.5f, ScrollTo(1f, 0.3f * hidden, Ease.InOutQuint));
        icons.Interval(IconStep).Append(opening);
        if (hidden > 0)
            icons.Append(ScrollTo(0f, 1f, Ease.OutQuart));
        _icons = icons;
        Btn_Skip.Node.Active = true;
        yield return icons;
        Btn_Skip.Node.Active = false;
        if (known.Count > 0)
            yield return ChangeToCoins(known);
    }

    private void Fill(ResultIcon icon, RewardIconData find, string spot)
    {
        if (find.ID is "TimeCoin" or "BonusCoin")
            icon.SetAppItem(Assets.Sprite("Atlas_UI/appitem_coin"), find.Value, isCoin: true);
        else if (find.ID.Contains("appitem", StringComparison.Ordinal))
            icon.SetAppItem(AppItemMnager.GetItemSprite(find.ID), find.Value, isCoin: false);
        else if (find.ID.Contains("Collection", StringComparison.Ordinal))
            icon.SetResultItem(Assets.Sprite($"Atlas_Collection/{find.ID}"), find.Rarity, spot, "×1", find.isNewGet);
        else
            icon.SetResultItem(Assets.Sprite("Atlas_AssistCommon/archive_light"), find.Rarity, spot, $"No.{find.ID[^2..]}", find.isNewGet);
    }

    private Tween ScrollTo(float share, float seconds, Ease ease) => Tween.To(Node, () => ScrollView.Position.X / MathF.Max(1f, ScrollView.Range.X),
        value => ScrollView.Position = new Vector2(value * ScrollView.Range.X, 0f), share, seconds, ease);

    private IEnumerator ChangeToCoins(List<(ResultIcon Icon, int Coins)> known)
    {
        var change = new Sequence(Node);
        foreach ((ResultIcon icon, int coins) in known)
            change.Join(icon.PlayAnimation_ChangeToCoin(coins));
        Tween breath = Note.FadeTo(1f, 1f, Ease.Linear).Loops(Tween.Forever, LoopKind.BackAndForth);
        yield return change;
        breath.Kill();
        Note.FadeTo(0f, 0.2f);
    }

    /// <summary>Announces a new rank and what it unlocks.</summary>
    private IEnumerator PlayLvupAnimation(int oldRank, int newRank)
    {
        if (newRank <= oldRank)
            yield break;
        yield return Waits.For(done => SceneManager.RankUpAnimation(newRank, done, isClosePopup: true));
        UserInfoManager.OldUserRank = 0;
        string skin = SceneManager.GetSkinCheck(oldRank, newRank, save: false);
        yield return Waits.For(done => SceneManager.AnnounceSkin(skin, done));
    }
}
