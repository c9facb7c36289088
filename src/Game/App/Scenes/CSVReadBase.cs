using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>Lists the sheets that a scene needs, and notifies the scene's manager when they are loaded. Until then taps are off.</summary>
public abstract class CSVReadBase<T> : ExtendedBehaviour where T : SceneBaseManager
{
    private T? _sceneManager;

    public T? SceneManager => _sceneManager = _sceneManager.Exists() ? _sceneManager : Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<T>();

    public void CSVRead() => Run(Read());

    protected abstract (string Tag, string Sheet)[] CachesCSVData();

    protected virtual void CSVReadEndAction() => SceneManager?.ActionAfterCSVLoadisComplete();

    protected override void OnStart() => CSVRead();

    private IEnumerator Read()
    {
        using IDisposable taps = Taps.Block();
        yield return CacheSheets(CSVReadEndAction, CachesCSVData());
    }
}
