using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.Story;
using Game.Title;
using Game.Ui;
using Mode = Game.Gallery.GalleryDataManager.enumAlbumMode;

namespace Game.Gallery;

/// <summary>Shows slides in full screen.</summary>
public sealed partial class Controlle_GalleryAlbum
{
    /// <summary>The index of the film for rank 100 among the moving pictures.</summary>
    public const int RewardOfRank100 = 9;

    private const float PauseSeconds = 0.3f;
    private const float LabelSeconds = 4f;
    private const float LabelFadeSeconds = 0.5f;

    /// <summary>Bundles that every stage has loaded, and films need.</summary>
    private static readonly string[] OfStages = ["se", "spine_chara", "voice_talk"];

    // Set by the scene file
    public SP_Still_Fullview SPStill_ViewItem = null!;

    /// <summary>Shows a slide, unless it is locked.</summary>
    public void FullView(Mode album, StillData still)
    {
        if (Progress.GetStatusOfStill(album, still.Index) == GalleryCellStatus.Close)
            return;
        SkipAm_Album();
        switch (album)
        {
            case Mode.ModeStill: FullView_Still(still); break;
            case Mode.ModeMoveStill: FullView_MoveStill(still); break;
            case Mode.ModeSPStill: FullView_SPStill(still); break;
            case Mode.ModeTitleStill: FullView_TitleStill(still); break;
        }
    }

    /// <summary>Each tap shows the next picture, and a tap on the last one closes it.</summary>
    private void FullView_Still(StillData still) => Load(still.Layers.Select(StageBundles.OfStill), () =>
    {
        int page = 0;
        FullStill view = Template.Of("Gallery/FullStill").Create(GC_GalleryManager.GetFullViewObj).Get<FullStill>()!;
        view.Show(still.ArrayStill[0], still.GameName);
        GC_GalleryManager.SetBtn_FullView_click(() =>
        {
            if (++page == still.ArrayStill.Length)
            {
                CloseFullView();
                return;
            }
            PlaySound("button");
            Wait(PauseSeconds, Taps.Block(this).Dispose);
            view.Show(still.ArrayStill[page], still.GameName);
        }, CloseFullView);
        GC_GalleryManager.Play_FullView_Open();
    });

    private void CloseFullView() => GC_GalleryManager.Play_FullView_Close(() => { });

    /// <summary>Hides the album during a film, to save memory.</summary>
    private void FullView_MoveStill(StillData still) => Load([.. FilmBundles.With(still.TemplateName), .. OfStages], () =>
    {
        SceneMainObject scene = GC_GalleryManager.SceneObject;
        if (AssetBundleLoader.Load<Template>(still.TemplateName, $"still_spine/{still.TemplateName}/{still.TemplateName}")?.Create(scene.Panel_MainFront) is not { } film)
            return;
        film.Scale = new Vector2(FilmScale.Enlarged);
        AudioManager.AudioManagerInstance?.StopBGM(0f);
        ShowRoom(false);
        Node label = ShowLabel(still);
        GC_GalleryManager.Cover = () => scene.Panel_MainFront!.Get<DoubleTapDetector>()?.OnDoubleTap?.Invoke();
        film.Get<GameSpineAnimationBase>()!.AcEndAnimation += () =>
        {
            GC_GalleryManager.Cover = null;
            ShowRoom(true);
            film.Destroy();
            if (label.Exists())
                label.Destroy();
            AudioExtentions.Play(SM_Gallery.Music);
        };
    });

    /// <summary>Shows the film's title during the first seconds, like a label in a museum.</summary>
    private Node ShowLabel(StillData still)
    {
        Node label = Template.Of("Gallery/FilmLabel").Create(GC_GalleryManager.SceneObject.Panel_UIFront);
        label.Part<Text>("Text_Name").Value = still.GameName;
        label.Part<Text>("Text_Caption").Value = still.Caption.BreakLineReplacement();
        label.Fade(0f, 1f, LabelFadeSeconds);
        new Sequence(label).Interval(LabelSeconds).Append(label.FadeTo(0f, LabelFadeSeconds)).OnDone(label.Destroy);
        return label;
    }

    private void ShowRoom(bool isShown)
    {
        GC_GalleryManager.SceneObject.CanvasBg!.Active = isShown;
        GC_GalleryManager.goGalleryAlbum.Active = isShown;
        AppScene.HeaderMng?.SetHeaderEnable(isShown);
    }

    /// <summary>A complete card of the highest rarity moves; others show the player's pieces.</summary>
    private void FullView_SPStill(StillData still)
    {
        if (GC_GalleryManager.List_Gacha_CardData.FirstOrDefault(card => card.ID == still.SysName) is not { } card)
            return;
        if (Progress.GetStatusOfStill(Mode.ModeSPStill, still.Index) == GalleryCellStatus.Unlock && still.TemplateName != "")
            Load(["gachaanim", still.TemplateName], () => ShowMovingCard(still.TemplateName));
        else
            Load(SP_Still_Fullview.BundlesOf(card.ID), () => ShowCard(card));
    }

    private void ShowCard(Gacha_CardData card)
    {
        SPStill_ViewItem.Node.Active = true;
        SPStill_ViewItem.SetGacha_CardDatas(card, GC_GalleryManager.Play_FullView_Open);
        GC_GalleryManager.SetBtn_FullView_click(() => GC_GalleryManager.Play_FullView_Close(() => SPStill_ViewItem.Node.Active = false));
    }

    private void ShowMovingCard(string name)
    {
        Node panel = GC_GalleryManager.SceneObject.Panel_UIFront!;
        if (AssetBundleLoader.Load<Template>("gachaanim", $"Gacha/GachaAnim/template/SSRSpine/{name}")?.Create(panel).Get<GA_Still_card_Base>() is not { } card)
            return;
        PlaySound("open");
        ShowRoom(false);
        card.btnEnable(true);
        GC_GalleryManager.Cover = () =>                 // the first tap would only show the still picture
        {
            card.AcEndAnimation?.Invoke();
            card.Node.Destroy();
        };
        card.AcEndAnimation += () =>
        {
            GC_GalleryManager.Cover = null;
            PlaySound("close");
            ShowRoom(true);
        };
    }

    private void FullView_TitleStill(StillData still)
    {
        Template.Of("TitleUI").Create(GC_GalleryManager.GetFullViewObj).Get<TitleAnimation>()!.ChangeTitle(still.Index);
        GC_GalleryManager.SetBtn_FullView_click(CloseFullView);
        GC_GalleryManager.Play_FullView_Open();
    }

    private void Load(IEnumerable<string> bundles, Action then) => Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(then, bundles.Distinct());
}
