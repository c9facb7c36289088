using System.Collections;
using Game.Ui;

namespace Game.App;

/// <summary>The first scene. It waits until the start-up settings are applied, for at least 0.8 s, and then opens the title.</summary>
public sealed class InitScene : Component
{
    private bool _hasWaited;

    protected override void OnStart()
    {
        SetTouchEffect(false);
        Template.Scene(nameof(SceneName.Title)).Prepare();
        Run(WaitForTheLeastTime());
    }

    protected override void OnUpdate(float delta)
    {
        if (!_hasWaited || !AppManager.AppManagerInitOK)
            return;
        _hasWaited = false;
        Scenes.Open(nameof(SceneName.Title));
        SetTouchEffect(true);
    }

    private IEnumerator WaitForTheLeastTime()
    {
        yield return Waits.RealSeconds(0.8f);            // game time would not count the long first frames completely
        _hasWaited = true;
    }

    private static void SetTouchEffect(bool isEnabled)
    {
        if (TouchEffect.TouchEffectInstance is { } effect)
            effect.Enabled = isEnabled;
    }
}
