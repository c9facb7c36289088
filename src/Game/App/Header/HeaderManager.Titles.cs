using Game.Framework;

namespace Game.App;

public sealed partial class HeaderManager
{
    /// <summary>The screens whose title is a picture. The name of each member is part of that picture's name.</summary>
    public enum HeaderTitle
    {
        archive = 0,
        assist = 1,
        collection = 2,
        gacha = 3,
        gallery = 4,
        roulette = 5,
        stageselect = 6,
        works = 7,
        shop = 8,
        exchange = 9,
        mission = 10,
    }

    /// <summary>Shows a screen's title. Two of them have a help button, whose action the scene sets.</summary>
    public void SetHeaderTitle(HeaderTitle data)
    {
        ShowTitle(Scene_header_scene01);
        Scene_header_tutorialbtn.Node.Active = data is HeaderTitle.stageselect or HeaderTitle.gacha;
        Node.Part<Image>("MainUI/Scene/header_scene01/img_title").Sprite = Assets.Sprite($"header_title/header_title_{data}_jp");
    }

    /// <summary>Shows the name of a workplace and what is happening there.</summary>
    public void SetHeaderTitleAssist(JobSpot data, string titleMain, string textTitleSub)
    {
        ShowTextTitle(data == JobSpot.none ? null : Assets.Sprite($"header_title/assist_header_{data}"), hasTexts: true);
        SetTitles(titleMain, textTitleSub);
    }

    /// <summary>Shows the name of the room that is being cleaned. Without a text, the title of the cleaning game is shown.</summary>
    public void SetHeaderTitleWorks(string? titleMain, string? textTitleSub)
    {
        bool hasTexts = !string.IsNullOrEmpty(titleMain) || !string.IsNullOrEmpty(textTitleSub);
        ShowTextTitle(Assets.Sprite("header_title/works_header_neko"), hasTexts);
        if (hasTexts)
            SetTitles(titleMain ?? "", textTitleSub ?? "");
    }

    public void SetHeaderSubTitle(string textTitleSub) =>
        Node.Part<Text>("MainUI/Scene/header_scene02/Texts/Text_title_sub").Value = textTitleSub;

    private void SetTitles(string main, string sub)
    {
        Node.Part<Text>("MainUI/Scene/header_scene02/Texts/Text_title_main").Value = main;
        SetHeaderSubTitle(sub);
    }

    private void ShowTextTitle(Sprite? plate, bool hasTexts)
    {
        ShowTitle(Scene_header_scene02);
        Scene02_header_tutorialbtn.Node.Active = false;
        Image image = Scene_header_scene02.Get<Image>()!;
        image.Sprite = plate;
        image.Enabled = plate is not null;
        Node.Part("MainUI/Scene/header_scene02/Texts").Active = hasTexts;
        Node.Part("MainUI/Scene/header_scene02/img_title").Active = !hasTexts;
    }

    private void ShowTitle(Node kind)
    {
        SceneGroup.Active = true;
        Scene_header_scene01.Active = kind == Scene_header_scene01;
        Scene_header_scene02.Active = kind == Scene_header_scene02;
    }
}
