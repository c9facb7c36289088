using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>
/// Tools for developers and testers, over any scene. They exist only on request: <c>./play --set Workbench=true</c>. No scene of the game contains them.
/// </summary>
public sealed class Workbench : ExtendedBehaviour, IBackKeyScene
{
    private const string OpenKey = "F10";

    private static readonly Singleton<Workbench> One = new();

    private static readonly Dictionary<string, Func<Node, SRDebugBase>> OfScenes = new(StringComparer.Ordinal)
    {
        [nameof(SceneName.Title)] = node => node.Add<SRDebug_Title>(),
        [nameof(SceneName.Home)] = node => node.Add<SRDebug_Home>(),
        [nameof(SceneName.StorySelect)] = node => node.Add<SRDebug_StorySelect>(),
        [nameof(SceneName.StoryGame)] = node => node.Add<SRDebug_GameScene>(),
        [nameof(SceneName.MiniGame)] = node => node.Add<SRD_Minigame>(),
        [nameof(SceneName.Gacha)] = node => node.Add<SRDebug_Gacha>(),
        [nameof(SceneName.Sample)] = node => node.Add<SRDebug_Sample>(),
        ["ExampleTest"] = node => node.Add<SRDebug_Sample>(),
        ["Looks"] = node => node.Add<SRDebug_Sample>(),
    };

    // Set by the template
    public Node panel = null!;
    public Node heading = null!;
    public Node acts = null!;
    public Node value = null!;
    public Text answer = null!;

    private readonly List<OptionContainer> _containers = [];
    private BackKeyLoan? _backKey;

    public static Workbench? Instance => One.Instance;

    /// <summary>Creates the workbench, or removes it.</summary>
    public static void Lay(bool isWanted)
    {
        if (isWanted && Instance is null)
            Template.Of("debug/Workbench").Create();
        else if (!isWanted)
            Instance?.Node.Destroy();
    }

    /// <summary>Adds tools at the top of the list and scrolls there.</summary>
    public void Add(OptionContainer container)
    {
        _containers.Insert(0, container);
        panel.Part<ScrollView>("List").Position = Vector2.Zero;
        List();
    }

    public void Remove(OptionContainer container)
    {
        _containers.Remove(container);
        List();
    }

    [FromContent]
    public void Toggle() => Open(!panel.Active);

    public bool CloseByBackKey()
    {
        Open(false);
        return true;
    }

    /// <summary>Runs a step of a play: "stage 1_2", "save int_Setting_FPS 30".</summary>
    [FromContent]
    public void Do(string step) => Run(DoAndShow(step));

    /// <summary>Shows an answer below the input field, until the next one. An empty text does not open the panel.</summary>
    public void ShowAnswer(string text)
    {
        answer.Value = text;
        if (text != "")
            Open(true);
    }

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        Scenes.Loaded += PutToolsInto;
        SRUserInfo.OnStartup();
        Add(ToolBox.Pack(this));
    }

    protected override void OnDestroyed() => Scenes.Loaded -= PutToolsInto;

    /// <summary>
    /// A key opens the panel, too, ready for typing a step. It works even while taps are blocked, which is often what one wants to find out about.
    /// </summary>
    protected override void OnUpdate(float delta)
    {
        if (!Input.KeyDown(OpenKey))
            return;
        Toggle();
        if (panel.Active)
            panel.Part<TextField>("Step").Focus();
    }

    private void Open(bool isOpen)
    {
        if (panel.Active != isOpen)
        {
            panel.Active = isOpen;
            _backKey?.Dispose();
            _backKey = isOpen ? new BackKeyLoan(this) : null;
        }
        List();
    }

    private IEnumerator DoAndShow(string step)
    {
        using var output = new StringWriter();
        yield return Steps.Current.Do(step, output);
        ShowAnswer(output.ToString().Trim());
    }

    private static void PutToolsInto(string scene)
    {
        if (OfScenes.TryGetValue(scene, out Func<Node, SRDebugBase>? add))
            add(new Node("Tools").AddToScene());
    }

    /// <summary>Tools of the open scene are listed above those that are always there.</summary>
    private void List()
    {
        if (!panel.Active)
            return;
        foreach (Node row in heading.Parent!.Children.ToArray())
        {
            if (row != heading && row != acts && row != value)
                row.Destroy();
        }
        foreach (IGrouping<string, ToolOption> category in _containers.SelectMany(container => container.Options).GroupBy(option => option.Category))
        {
            Copy(heading).Part<Text>("Text").Value = category.Key;
            ILookup<bool, ToolOption> options = category.OrderBy(option => option.SortPriority).ToLookup(option => option.Read is null || option.IsSwitch);
            if (options.Contains(true))
                ShowButtons(options[true]);
            foreach (ToolOption option in options[false])
                ShowValue(option);
        }
    }

    private void ShowButtons(IEnumerable<ToolOption> options)
    {
        Node pattern = Copy(acts).Children[0];
        foreach (ToolOption option in options)
        {
            Node button = Copy(pattern);
            bool isOn = option.IsSwitch && option.Read!().ToBool();
            button.Part<Text>("Text").Value = $"{(isOn ? "✓ " : "")}{option.Name}";
            button.Get<Button>()!.Clicked += option.Act is { } action ? () => Leave(action) : () => Switch(option, !isOn);
        }
    }

    private void ShowValue(ToolOption option)
    {
        Node row = Copy(value);
        row.Part<Text>("Text").Value = option.Name;
        TextField field = row.Part<TextField>("Value");
        field.Written = option.Read!();
        field.Finished += text =>
        {
            option.Write!(text);
            field.Written = option.Read();              // which may differ from the text
        };
    }

    private void Switch(ToolOption option, bool isOn)
    {
        option.Write!(isOn.ToString());
        List();
    }

    private void Leave(Action then)
    {
        Open(false);
        then();
    }

    private static Node Copy(Node pattern)
    {
        Node row = pattern.Copy(pattern.Parent);
        row.Active = true;
        return row;
    }
}
