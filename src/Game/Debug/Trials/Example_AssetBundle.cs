using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Debug;

/// <summary>Downloads bundles, and then loads their content by path.</summary>
public sealed class Example_AssetBundle : Component
{
    [FromContent]
    public void Example() => Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
    {
        Node? person = Node.AddChildFromAssetbundle("chara", "Chara/chara_54_hellmonkey/chara_54_hellmonkey");
        AudioExtentions.Play("voice_minigame", "voice_minigame/atori_i_01");
        DebugEx.Log($"complete Load {person?.Name}");
        Tween.Call(Node, 3f, () => UITools.Destroy(person));
    }, ["chara", "spine_chara", "voice_minigame"]);
}
