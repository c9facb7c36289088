using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>What will be shared, before the player agrees.</summary>
public sealed class PopUp_SNSShare_Confirmation : ExtendedBehaviour
{
    // Set by the template
    public Image Picture = null!;
    public Text Words = null!;
    public Text Notice = null!;

    public void SetImageAndText_Story(Sprite picture, string text, string notice) => Show(picture, text, notice);

    public void SetImageAndText_Home(Photo photo, string text, string notice) => Show(photo.ToSprite(), text, notice);

    private void Show(Sprite picture, string text, string notice)
    {
        Picture.Sprite = picture;
        Words.Value = text.BreakLineReplacement();
        Notice.Value = notice.BreakLineReplacement();
    }
}
