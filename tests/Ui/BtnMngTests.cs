using Game.Ui;

using static Game.Ui.BtnData;

namespace Tests;

public sealed class BtnMngTests : WorldTest
{
    private readonly Node _node;
    private readonly BtnMng _button;
    private readonly Receiver _receiver;

    public BtnMngTests()
    {
        _node = new Node("Button").AddToScene();
        _receiver = new Node("Scene") { Tag = "SceneManager" }.AddToScene().Add<Receiver>();
        _button = _node.Add<BtnMng>();
    }

    [Fact]
    public void AMessageGoesToItsTargetWithItsValue()
    {
        BtnMethod.SetBtnTarget(_node, EnumBtnTarget.Tag_SceneManager);
        BtnMethod.SetBtnFunction(_node, nameof(Receiver.Receive), 3);
        _button.Call_ButtonEvent();
        BtnMethod.SetBtnTarget(_node, EnumBtnTarget.FindObject, findPath: "Scene");
        BtnMethod.SetBtnFunction(_node, nameof(Receiver.Receive), "text");
        _button.Call_ButtonEvent();
        _button.DataType = EnumBtnDataType.ObjectName;
        _button.Call_ButtonEvent();
        Assert.Equal([3, "text", "Button"], _receiver.Received);

        BtnMethod.SetBtnTarget(_node, EnumBtnTarget.ThisObject);
        Assert.Equal((null, ""), (_button.goTarget, _button.stFindPath));
        _button.Call_ButtonEvent();
        Assert.Contains("nothing on Button handles", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void WhileAMessageWaitsFurtherPressesDoNotCount()
    {
        BtnMethod.SetBtnTarget(_node, EnumBtnTarget.SelectObject, _receiver.Node);
        BtnMethod.SetBtnFunction(_node, nameof(Receiver.Receive), true, waitSeconds: 0.1f);
        _button.Call_ButtonEvent();
        _button.Call_ButtonEvent();
        Assert.Empty(_receiver.Received);
        Pass();
        Assert.Equal([true], _receiver.Received);
        _button.Call_ButtonEvent();
        _node.Active = false;                           // the message is lost, but the button still works
        _node.Active = true;
        _button.Call_ButtonEvent();
        Pass();
        Assert.Equal([true, true], _receiver.Received);
    }

    private void Pass()
    {
        for (int i = 0; i < 8; i++)
            Frame(0.02f);
    }

    private sealed class Receiver : Component
    {
        public List<object?> Received { get; } = [];

        [FromContent]
        public void Receive(object? value) => Received.Add(value);
    }
}
