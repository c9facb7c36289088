using Game.App;

namespace Game.Debug;

// They only mark a node of a trial, and do nothing by themselves.

public sealed class DevelopmentEvent : Component;

public sealed class DevelopmentEvent2 : Component;

public sealed class MemoView : Component;

public sealed class ExtendedBehaviourEditor : Component;

public sealed class AssetLoad : Component;

public sealed class CreateBackground : Component;

public sealed class AssetBundleAddLabel : Component;

public sealed class EditorObj : Component;

/// <summary>A component of one's own begins like this.</summary>
public sealed class NewExScript : ExtendedBehaviour<SceneBaseManager>
{
    [FromContent]
    public void SampleMethod() => Framework.DebugEx.Log("Num =0");
}

/// <summary>A scene of one's own begins like this.</summary>
public sealed class SM_NewExScript : SceneBaseManager
{
    public override void ActionAfterCSVLoadisComplete()
    {
    }

    public override void EventsAfterSceneLoadCompletion() => TapEnable();
}
