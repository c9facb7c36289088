using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.Story;
using Game.Title;
using Game.Ui;
using Mode = Game.Gallery.GalleryDataManager.enumAlbumMode;

namespace Game.Gallery;

/// <summary>What a slide shows when it is held before the lamp.</summary>
public sealed partial class Controlle_GalleryAlbum
{
    /// <summary>The picture for a hundred ranks at work has this place among those that move.</summary>
    public const int RewardOfRank100 = 9;

    private const float PauseSeconds = 0.3f;
    private const float LabelSeconds = 4f;
    private const float LabelFadeSeconds = 0.5f;

    /// <summary>What each stage has open, and films count on.</summary>
    private static readonly string[] OfStages = ["se", "spine_chara", "voice_talk"];

    // Set by the scene file
    public SP_Still_Fullview SPStill_ViewItem = null!;

    /// <summary>One that is closed shows nothing.</summary>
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

    /// <summary>Each tap shows the next picture, and the last one closes it.</summary>
    private void FullView_Still(StillData still) => Bring(still.Layers.Select(StageBundles.OfStill), () =>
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

    /// <summary>What lies behind a film would only cost memory meanwhile.</summary>
    private void FullView_MoveStill(StillData still) => Bring([.. FilmBundles.With(still.TemplateName), .. OfStages], () =>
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
            TapEnable();                                // a finger that still lies there has lost its press
        };
    });

    /// <summary>In its first seconds a film has a label, as things in a museum do.</summary>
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

    /// <summary>A whole card of the highest rarity moves; of any other one sees what is there.</summary>
    private void FullView_SPStill(StillData still)
    {
        if (GC_GalleryManager.List_Gacha_CardData.FirstOrDefault(card => card.ID == still.SysName) is not { } card)
            return;
        if (Progress.GetStatusOfStill(Mode.ModeSPStill, still.Index) == GalleryCellStatus.Unlock && still.TemplateName != "")
            Bring(["gachaanim", still.TemplateName], () => ShowMovingCard(still.TemplateName));
        else
            Bring(SP_Still_Fullview.BundlesOf(card.ID), () => ShowCard(card));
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
        GC_GalleryManager.Cover = () =>                 // a tap would first show the whole picture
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

    private void Bring(IEnumerable<string> bundles, Action then) => Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(then, bundles.Distinct());
}
