using Game.App;

namespace Game.Engagement;

/// <summary>Shows what is shared: a picture in a file, and a text for the clipboard.</summary>
public sealed class ShareSheet : ExtendedBehaviour, IBackKeyScene
{
    // Set by the template
    public Image Picture = null!;
    public Text Words = null!;
    public Text File = null!;
    public Node Copied = null!;

    public void Init(Photo picture, string file, string text)
    {
        Picture.Node.GetOrAdd<PhotoView>().Show(picture);
        (Words.Value, File.Value) = (text, file);
        Copied.Active = false;
    }

    [FromContent]
    public void Btn_Copy_Click()
    {
        Device.Current.Clipboard = Words.Value;
        Copied.Active = true;
    }

    [FromContent]
    public void Btn_Close_Click() => Node.Destroy();

    bool IBackKeyScene.CloseByBackKey()
    {
        Btn_Close_Click();
        return true;
    }

    protected override void OnCreated() => BackKeyManager.Instance?.Cover = this;

    protected override void OnStart() => Node.Fade(0f, 1f, 0.2f);
}
