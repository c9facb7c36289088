// These members work, but the game itself does not call them.

using Game.Framework;

namespace Game.Story;

public sealed partial class GameEffectController
{
    private IDisposable? _taps;

    /// <summary>Taps are off while this is true.</summary>
    public bool bEnableLock
    {
        get => _taps is not null;
        set
        {
            _taps?.Dispose();
            _taps = value ? Taps.Block(this) : null;
        }
    }

    public void startEffect3(string name) => Place(name, SceneManager.SceneObject.Panel_UI, 2);

    /// <summary>Shows a picture in front of the people. The effects "subliminal1" and "subliminal2" remove it.</summary>
    public void startEffectMain(string name)
    {
        Destroy_goEffect();
        _overPeople = Make(name, SceneManager.SceneObject.Panel_Main);
    }

    public void startAnimation(string name, string path)
    {
        Destroy_goEffect();
        _shown[0] = AssetBundleLoader.Load<Template>(GlobalResourcesSetting.GA_Assetbundle, $"{path}/{name}")?.Create(SceneManager.SceneObject.Panel_UI);
    }
}
