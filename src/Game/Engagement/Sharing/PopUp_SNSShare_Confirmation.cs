using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Shows what will be shared. The player can edit the text on his own picture.</summary>
public sealed class PopUp_SNSShare_Confirmation : ExtendedBehaviour
{
    // Set by the template
    public Image Picture = null!;
    public Text Words = null!;
    public Text Notice = null!;
    public Node EditButton = null!;
    public TextField InputField = null!;

    private Action<string>? _edited;

    public void SetImageAndText_Story(Sprite picture, string text, string notice)
    {
        Picture.Sprite = picture;
        Show(text, notice);
    }

    /// <param name="edited">Called with the player's text.</param>
    public void SetImageAndText_Home(Photo photo, string text, string notice, Action<string> edited)
    {
        _edited = edited;
        Picture.Node.GetOrAdd<PhotoView>().Show(photo);
        Show(text, notice);
    }

    [FromContent]
    public void btn_TextEdit()
    {
        ShowField(true);
        InputField.Written = Words.Value;
        InputField.Focus();
    }

    [FromContent]
    public void FinishEditText(string text)
    {
        Words.Value = text;
        _edited?.Invoke(text);
        ShowField(false);
    }

    protected override void OnCreated() => InputField.Entered += _ => Node.GetAbove<PopUpManager>()!.PressDefaultButton();

    private void Show(string text, string notice)
    {
        Words.Value = text.BreakLineReplacement();
        Notice.Value = notice.BreakLineReplacement();
        ShowField(false);
    }

    private void ShowField(bool isShown)
    {
        InputField.Node.Active = isShown;
        Words.Node.Active = !isShown;
        EditButton.Active = !isShown && _edited is not null;
    }
}
