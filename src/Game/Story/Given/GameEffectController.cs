// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using Game.Framework;

namespace Game.Story;

public sealed partial class GameEffectController
{
    private IDisposable? _taps;

    /// <summary>Keeps the taps off.</summary>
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

    /// <summary>In front of the people. The effects "subliminal1" and "subliminal2" take it away.</summary>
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
