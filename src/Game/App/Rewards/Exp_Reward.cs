using System.Numerics;

namespace Game.App;

/// <summary>Earned experience that flies to the rank: a few pieces, not one for each point.</summary>
public sealed partial class Exp_Reward : RewardFlight
{
    private const float SecondScatterSeconds = 0.3f;

    private Vector2 _end;

    /// <summary>If true, the pieces scatter and stay there until <see cref="PlayCompleteAnimation"/> is called.</summary>
    public bool isWaitCpmplete { get; set; }

    public void startExpEffect(int expNo, Vector2 startPos, Vector2 endPos, float spanTime, float delayTime, bool isFever)
    {
        _end = endPos;
        int count = expNo switch
        {
            >= 30 => 8,
            >= 25 => 5,
            _ => 3,
        };
        Burst(Template.Of("exp_s"), count, startPos, delayTime, isFever, piece =>
        {
            Scatter(piece, SecondScatterSeconds);
            if (!isWaitCpmplete)
                Fly(piece, endPos, spanTime);           // created last, so that this tween determines the position
        });
    }

    public void DestroyExpEffect() => Clear();
}
