using Game.App;

namespace Game.MiniGame;

/// <summary>A picture of a workplace with its name plate.</summary>
public sealed class SpotPicture : ExtendedBehaviour<SM_MiniGame>
{
    // Set by the template
    public Image Spotlist = null!;
    public Image Spotname = null!;
    public Text Text_Title = null!;

    public void Show(string spot, int level)
    {
        Spotlist.Sprite = Assets.Sprite($"Atlas_AssistShift/assist_spotlist_{spot}");
        Spotname.Sprite = Assets.Sprite($"Atlas_AssistShift/assist_spotname_{spot}");
        Text_Title.Value = SceneManager.NameOf(spot, level);
    }
}
