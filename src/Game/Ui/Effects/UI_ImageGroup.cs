namespace Game.Ui;

/// <summary>Gives all pictures on and below its node the same colour.</summary>
public sealed partial class UI_ImageGroup : Component
{
    private List<Graphic> _pictures = [];

    public Color Color32RGBA
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    } = Color.White;

    /// <summary>Collects the pictures again, including those that were added since.</summary>
    public void DataInit() => _pictures = [.. Node.GetAllBelow<Image>(includeHidden: true), .. Node.GetAllBelow<WorldSprite>(includeHidden: true)];

    protected override void OnCreated()
    {
        DataInit();
        if (Color32RGBA != Color.White)                 // only if the scene file has set it
            Paint();
    }

    private void Paint()
    {
        foreach (Graphic picture in _pictures)
            picture.Color = Color32RGBA;
    }
}
