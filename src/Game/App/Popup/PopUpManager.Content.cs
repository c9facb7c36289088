using Game.Ui;

namespace Game.App;

public abstract partial class PopUpManager
{
    private const string FieldsPath = "Fields";
    private const string HeaderPath = "Fields/HeaderText";
    private const string BodyPath = "Fields/Body";
    private const string ScrollPath = "Fields/Body/ScrollText";
    private const string ScrollTextPath = "Fields/Body/ScrollText/Viewport/TextScroll";
    private const string CenterPath = "Fields/Body/TextCenter";
    private const string ImagePath = "Fields/Body/Image";

    /// <summary>Shows the body text in a centred or a scrolling field, depending on its length; set by the template.</summary>
    public UI_TextFieldAutoChange? TextFieldAutoChange;

    /// <summary>The node that was created from the body template.</summary>
    public Node? TemplateObject { get; private set; }

    public Node GetTransform_AllField => Node.Part(FieldsPath);

    public Node GetTransform_ButtonField => Node.Part("Fields/Buttons");

    /// <summary>An empty text hides the header.</summary>
    public void SetText_Header(string text)
    {
        Show(HeaderPath, text != "");
        if (text != "")
            Node.Part(HeaderPath).GetBelow<Text>(includeHidden: true)!.Value = text;
    }

    public void SetText_BodyField(string text)
    {
        Show(ScrollPath, text != "");
        Show(CenterPath, text != "");
        if (text == "")
            return;
        SetImage_BodyField_Hide();
        TemplateObject_SetEnable(false);
        TextFieldAutoChange!.TextFieldAutoChange(text.Replace('@', '\n'));
    }

    public void SetTemplates_BodyField(string path) => SetTemplates_BodyField(Template.Of(path));

    public void SetTemplates_BodyField(Template template)
    {
        BodyField_AllHide();
        TemplateObject = template.Create(Node.Part(BodyPath));
        TemplateObject.Name = TemplateObject.Name.Replace("(Clone)", "", StringComparison.Ordinal);
        TemplateObject.Active = true;
    }

    public void TemplateObject_SetEnable(bool show)
    {
        if (TemplateObject.Exists())
            TemplateObject.Active = show;
    }

    public void TemplateObject_Destroy()
    {
        if (TemplateObject.Exists())
            TemplateObject.Destroy();
        TemplateObject = null;
    }

    public void SetImage_BodyField(Sprite sprite)
    {
        BodyField_AllHide();
        Show(ImagePath, true);
        Image image = Node.Part<Image>(ImagePath);
        image.Sprite = sprite;
        image.FitNative();
    }

    public void SetImage_BodyField_Hide() => Show(ImagePath, false);

    public void BodyField_AllHide()
    {
        Show(ImagePath, false);
        Show(ScrollPath, false);
        Show(CenterPath, false);
        TemplateObject_SetEnable(false);
    }

    public void ChangeTextAnchor_TextCanter(TextAlign align) => Node.Part<Text>(CenterPath).Align = align;

    public void ChangeTextAnchor_TextScroll(TextAlign align) => Node.Part<Text>(ScrollTextPath).Align = align;

    private void Show(string path, bool show)
    {
        if (Node.Find(path) is { } part)
            part.Active = show;
    }
}
