using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The questions of a stage that the player can ask now. Each has a hint, and an answer that costs an advert or a ticket. Once one is paid for, all others in
/// the scene are free.
/// </summary>
public sealed class Popup_Answer : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>A hint with this mark opens the popup of the four lamps.</summary>
    private const string FourLamps = "[lamps]";

    private const float ReadySeconds = 0.3f;

    /// <summary>How many letters make a full row of pinpricks.</summary>
    private const float PricksInRow = 15f;

    // Set by the template
    public ScrollView ScrollRect = null!;
    public Node ScrollContent = null!;
    public Text Empty = null!;
    public Template goAnswerCell = null!;
    public Template goAnswerCellText = null!;
    public Template goAnswerCellImage = null!;
    public Template goAnswerCellPricks = null!;

    private StoryPopupController Popups => SceneManager.InGamePopupController;

    public void ShowAnswerAtStage(string stage)
    {
        foreach (AnswerData row in TextLoader.Load<AnswerData>("storyanswer", "StoryAnswer_AnswerData"))
        {
            if (row.Stage == stage && Check_FlgAnswer(row))
                Add(row);
        }
        Empty.Node.Active = ScrollContent.Children.Count == 0;
        Empty.Value = SceneManager.Get_UIText("answer_list_empty");
        Layouts.Rebuild(ScrollContent);                 // the popup does not do it while it opens
        ScrollRect.Position = Vector2.Zero;
        Wait(ReadySeconds, SetDefault);
    }

    /// <summary>Whether a question is shown. "door:true,lamp:false" requires these values; an empty condition always holds.</summary>
    public bool Check_FlgAnswer(AnswerData row) => row.Conditions == ""
        || row.Conditions.Split(':', ',').Chunk(2).All(pair =>
            SceneManager.SaveController.GetBoolFlag(pair[0]) == pair.ElementAtOrDefault(1).ToBool());

    public void SetDefault() => ScrollRect.Axis = ScrollAxis.Vertical;

    /// <summary>Fills the cell of a question that has been unfolded.</summary>
    public void ShowHint(AnswerCell cell, AnswerData row)
    {
        cell.AnswerHintText.Value = row.HintDetail.Replace(FourLamps, "", StringComparison.Ordinal).BreakLineReplacement();
        if (row.HintDetail.Contains(FourLamps, StringComparison.Ordinal))
            PopUp_StageSelectEndFlag.Open(row.Title);
        cell.btn_Answer.Node.Part("Text").SetText(SceneManager.Get_UIText("answer_list_button"));
        foreach (string part in ConvertStringWithImageTag(row.AnswerDetail))
            AddPart(cell, part);
        cell.btn_Answer.RemoveAllListeners();
        if (row.isEnbaleAnswerDetail)
        {
            ShowAnswer();
            return;
        }
        cell.Light(false);
        cell.btn_Answer.Clicked += () =>
        {
            PlaySound("ok");
            if (Popups.MovieFinish)
                ShowAnswer();
            else
                MovieAdsCheck_Popup(ShowAnswer);
        };

        void ShowAnswer()
        {
            row.isEnbaleAnswerDetail = true;
            cell.Light(true);
            cell.btn_Answer.GreyedOut(true);
        }
    }

    public void HideHint(AnswerCell cell)
    {
        cell.AnswerDetail.DestroyChildren();
        cell.Pricks.DestroyChildren();
    }

    /// <summary>Splits an answer into texts and pictures, which are written as "[image]name[/image]".</summary>
    public static List<string> ConvertStringWithImageTag(string text)
    {
        var parts = new List<string>();
        int from = 0;
        foreach (Match picture in Popup_ImageTag.Picture().Matches(text))
        {
            parts.Add(text[from..picture.Index]);
            parts.Add(picture.Value);
            from = picture.Index + picture.Length;
        }
        if (parts.Count == 0)
            parts.Add(text);
        else if (from < text.Length)
            parts.Add(text[from..].TrimEnd('@'));
        return parts;
    }

    /// <summary>Offers to pay for an answer.</summary>
    /// <param name="showAnswer">Called once it is paid for.</param>
    public void MovieAdsCheck_Popup(Action showAnswer) => Run(Offer(showAnswer));

    private IEnumerator Offer(Action showAnswer)
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Answer, Template.Of("Popups/AnswerPrice"));
        price.Window.TemplateObject!.Part("Text").SetText(SceneManager.Get_UIText("answer_info2"));
        yield return price;
        if (!price.IsPaid)
            yield break;
        Popups.MovieFinish = true;
        showAnswer();
    }

    private void Add(AnswerData row)
    {
        AnswerCell cell = goAnswerCell.Create(ScrollContent).Get<AnswerCell>()!;
        cell.TitleText.Value = row.Title.BreakLineReplacement();
        cell.Get<AccordionEvent>()!.AddCustomEvent += isOpen =>
        {
            if (isOpen)
            {
                ShowHint(cell, row);
                cell.Unfold();
            }
            else
            {
                cell.Fold();
                HideHint(cell);
            }
        };
    }

    /// <summary>Adds a text or a picture to an answer. Until the text can be read, pinpricks stand for each of its lines.</summary>
    private void AddPart(AnswerCell cell, string part)
    {
        if (Popup_ImageTag.PictureIn(part) is { } picture)
        {
            Image image = goAnswerCellImage.Create(cell.AnswerDetail).Get<Image>()!;
            image.Sprite = GlobalGameSetting.GetImage("answers", $"answers/{picture}");
            image.FitNative();
            return;
        }
        string text = part.BreakLineReplacement();
        goAnswerCellText.Create(cell.AnswerDetail).Get<Text>()!.Value = text;
        foreach (string row in text.Split('\n'))
            goAnswerCellPricks.Create(cell.Pricks).Get<Image>()!.Fill = Math.Min(1f, row.Length / PricksInRow);
    }
}
