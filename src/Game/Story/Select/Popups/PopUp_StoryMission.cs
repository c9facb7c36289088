using System.Globalization;
using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>The rank that a stage needs, beside the player's own. If it is high enough, it gets a stamp.</summary>
public sealed class PopUp_StoryMission : StorySelectBase
{
    // Set by the template
    public Text Text_Body = null!;
    public Text Text_TargetLV = null!;
    public Text Text_NowLV = null!;
    public Node Image_ClearObj = null!;

    private Image ClearEffect => Image_ClearObj.Part<Image>("Clears_effect");

    public void InitPopup(string body, int needed, int rank, bool isMet)
    {
        Text_Body.Value = body;
        Text_TargetLV.Value = needed.ToString(CultureInfo.InvariantCulture);
        Text_NowLV.Value = rank.ToString(CultureInfo.InvariantCulture);
        Text_NowLV.Color = isMet ? GlobalColor.Yellow : GlobalColor.Cyan;
        Image_ClearObj.GetOrAdd<Group>().Alpha = 0f;
    }

    public void ClearAnimation(Action completion)
    {
        Image_ClearObj.Scale = new Vector2(1.3f);
        ClearEffect.Alpha = 0.3f;
        new Sequence(Node)
            .Append(Image_ClearObj.FadeTo(1f, MyExDOTween.DODuration(0.3f)))
            .Join(Image_ClearObj.ScaleTo(0.95f, MyExDOTween.DODuration(0.6f), Ease.InQuad))
            .Callback(() =>
            {
                Image_ClearObj.Find("Particle_KiraStar_StageMission")?.Active = true;
                AudioExtentions.Play("ui/stamp");
                ClearEffect.FadeTo(0f, 1f);
                ClearEffect.Node.ScaleTo(1.3f, 0.3f);
            })
            .Append(Image_ClearObj.ScaleTo(1f, MyExDOTween.DODuration(0.1f)))
            .Interval(0.5f)
            .Callback(completion);
    }
}
