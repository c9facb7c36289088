using Game.App;

namespace Game.Debug;

/// <summary>A band of light that crosses a picture at the start and at each tap.</summary>
public sealed class Coin_Reward_test : ExtendedBehaviour<SceneBaseManager>, IPointerClick
{
    private const float Seconds = 3f;

    public void OnPointerClick(Pointer pointer) => ShineOn();

    protected override void OnStart() => ShineOn();

    private void ShineOn()
    {
        Shine shine = Node.GetOrAdd<Shine>();
        shine.Place = 0f;
        Tween.To(Node, () => shine.Place, value => shine.Place = value, 1f, Seconds);
    }
}
