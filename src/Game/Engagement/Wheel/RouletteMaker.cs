using Game.App;

namespace Game.Engagement;

/// <summary>Creates the wheel's segments with their labels.</summary>
public sealed class RouletteMaker : ExtendedBehaviour<SceneBaseManager>
{
    private const float Turn = 360f;

    // Set by the template
    public Node imageParentTransform = null!;
    public string[] choices = [];
    public Color[] rouletteColors = [];
    public Template rouletteImage = null!;
    public Roulette_Mng rController = null!;

    protected override void OnCreated()
    {
        float width = Turn / choices.Length;
        for (int i = 0; i < choices.Length; i++)
        {
            int choice = choices.Length - 1 - i;
            Node segment = rouletteImage.Create(imageParentTransform);
            Image image = segment.Get<Image>()!;
            image.Color = rouletteColors[choice] with { A = 0f };       // only the label is visible: the wheel itself is a drawing
            image.Fill = (choice + 1f) / choices.Length;
            segment.GetBelow<Text>()!.Value = choices[choice];
            segment.Children[0].Rotation = width / 2f + width * i;
        }
        rController.roulette = imageParentTransform;
        rController.rotatePerRoulette = width;
        rController.rMaker = this;
        rController.SetRoulette();
    }
}
