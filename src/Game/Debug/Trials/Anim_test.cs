using Game.App;

namespace Game.Debug;

/// <summary>Creates any template below its node, to look at it.</summary>
public sealed class Anim_test : ExtendedBehaviour<SceneBaseManager>
{
    public string strTemplateName = "AddChildObject";

    private Node? _made;

    [FromContent]
    public void SampleMethod()
    {
        if (_made.Exists())
            _made.Destroy();
        _made = Template.Of(strTemplateName).Create(Node);
    }
}
