using System.Collections;
using Game.App;

namespace Game.Engagement;

/// <summary>
/// A light on the wheel's frame. While the wheel turns, large and small lights alternate; when it has stopped, all of them flash and stay on.
/// </summary>
public sealed class Roulette_Light : ExtendedBehaviour<SceneBaseManager>
{
    private const float ChaseSeconds = 0.23f;
    private const float FlashSeconds = 0.1f;

    public bool bLargeLight;                // set by the template

    private bool _isOn;

    private Image imgLight => Get<Image>()!;

    /// <param name="mode">1: alternating, until the next call. 2: one flash. Anything else: on or off.</param>
    public void LightModeChange(int mode, bool on)
    {
        StopRoutines();
        if (mode == 1)
            Run(setLightLoop());
        else if (mode == 2)
            Run(setLightLoop2());
        else
            setLightOnOff(on);
    }

    protected override void OnCreated() => setLightOnOff(false);

    private void setLightOnOff(bool on) =>
        imgLight.Sprite = Assets.Sprite($"Roulette_Atlas/roulette_base_light_{(bLargeLight ? "l" : "s")}_{(on ? "on" : "off")}");

    private IEnumerator setLightLoop()
    {
        while (true)
        {
            _isOn = !_isOn;
            setLightOnOff(_isOn == bLargeLight);
            yield return Waits.Seconds(ChaseSeconds);
        }
    }

    private IEnumerator setLightLoop2()
    {
        _isOn = !_isOn;
        setLightOnOff(_isOn);
        yield return Waits.Seconds(FlashSeconds);
        setLightOnOff(true);
    }
}
