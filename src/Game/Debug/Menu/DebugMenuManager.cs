using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Debug;

/// <summary>A panel over any scene, with tabs and a list. The subclass that opens it defines the entries and what they do.</summary>
public abstract class DebugMenuManager : ExtendedBehaviour, IBackKeyScene
{
    private const float MoveSeconds = 0.15f;
    private const float MoveDelay = 0.03f;
    private const int CloseEvent = 0;

    // Set by the template
    public Text HeadeInfoText = null!;
    public Node goCreateParent = null!;
    public Template goCreateButton = null!;

    private C_DebugMenuBtn _menu = new();
    private Action<string, int, int>? _pressed;
    private Tween? _motion;
    private BackKeyLoan? _backKey;

    /// <summary>The kind of a press on an entry, passed to the menu's callback.</summary>
    protected enum PressKind
    {
        Reset = 0,
        Fill = 1,
        Add = 2,
    }

    /// <summary>Called with the index of the button that was pressed on the panel's frame; 0 is the close button.</summary>
    public Action<int>? Evcallbacks_Int { get; set; }

    private Group Window => Node.GetOrAdd<Group>();

    /// <summary>The back key does what the close button does.</summary>
    public bool CloseByBackKey()
    {
        Btn_Click_Event(CloseEvent);
        return true;
    }

    /// <param name="CallSendMessage">The method that fills the menu.</param>
    public void MenuOpen(string CallSendMessage, int OpenTabNo)
    {
        Node.Part<Button>("btnClose").Clicked += () => Btn_Click_Event(CloseEvent);
        if (CallSendMessage != "")
            Node.Send(CallSendMessage, OpenTabNo);
        AnimationPlay_OPEN();
    }

    protected override void OnCreated() => _backKey = new BackKeyLoan(this);

    protected override void OnDestroyed() => _backKey?.Dispose();

    /// <summary>Fills the tabs and the list. The first tab shows all entries, each other one those of its group.</summary>
    protected void CreateMenuDebugButtonList(C_DebugMenuBtn mDebugMenuBtn, Action<string, int, int> mClickAction, string[] mCastamTabName, int mFastOpenTab)
    {
        (_menu, _pressed) = (mDebugMenuBtn, mClickAction);
        Node tabs = Node.Part("Tab");
        tabs.Active = mCastamTabName.Length > 0;
        for (int i = 0; i < tabs.Children.Count; i++)
        {
            Node tab = tabs.Children[i];
            tab.Active = i < mCastamTabName.Length;
            if (!tab.Active)
                continue;
            int number = i;
            tab.Part<Text>("Text").Value = mCastamTabName[i];
            tab.Get<Button>()!.Clicked += () => CreateMenu(number);
        }
        CreateMenu(mFastOpenTab);
    }

    /// <summary>The label of an entry.</summary>
    protected string DescriptiveOf(string key) => _menu.Entries.First(entry => entry.Key == key).Descriptive;

    protected void DebugUpdateInfo(string mText)
    {
        HeadeInfoText.Value = $"{mText} [完了]";
        DebugEx.Log(HeadeInfoText.Value, DebugEx.LogColor.red);
    }

    /// <summary>Shows the new count, if the entry has one.</summary>
    protected void UpdateViewField(string mType, int mValue)
    {
        if (goCreateParent.Find($"{mType}/ButtonS/Input/text") is { } field)
            field.Get<Text>()!.Value = mValue.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Returns the change that keeps the count between 0 and the maximum.</summary>
    public static int GetCount(int mCount, int mQty, int mMax, bool mMinSet, bool mMaxSet) =>
        mMinSet ? -mQty : mMaxSet ? mMax - mQty : Math.Clamp(mQty + mCount, 0, mMax) - mQty;

    /// <summary>Fills a saved number up, empties it, or adds to it. Returns the new value.</summary>
    protected static int PPkeyValueUpdate(string mPPkey, int mAddValue, int mMaxValue, int mEventType)
    {
        int sum = PPManager.GetInt(mPPkey) + mAddValue;
        int value = mEventType == (int)PressKind.Fill || sum > mMaxValue ? mMaxValue : mEventType == (int)PressKind.Reset || sum < 0 ? 0 : sum;
        PPManager.SetInt(mPPkey, value, autoSync: true);
        return value;
    }

    protected void DestroyPopup()
    {
        _motion?.Kill();
        Node.Destroy();
    }

    private void Btn_Click_Event(int mEventNo)
    {
        PlaySound("cancel");
        Evcallbacks_Int?.Invoke(mEventNo);
        AnimationPlay_CLOSE();
    }

    private void AnimationPlay_OPEN() => Move(Vector2.Zero, Vector2.One, 0.5f, 1f, Ease.OutSine, () => Window.Interactable = true);

    private void AnimationPlay_CLOSE() => Move(Vector2.One, Vector2.Zero, 1f, 0.5f, Ease.InSine, DestroyPopup);

    private void Move(Vector2 from, Vector2 to, float fromAlpha, float toAlpha, Ease ease, Action then)
    {
        _motion?.Kill();
        Node.Scale = from;
        (Window.Alpha, Window.Interactable) = (fromAlpha, false);
        _motion = new Sequence(Node)
            .Append(Node.ScaleTo(to, MoveSeconds, ease))
            .Join(Tween.To(Node, () => Window.Alpha, value => Window.Alpha = value, toAlpha, MoveSeconds, ease))
            .Delay(MoveDelay)
            .OnDone(then);
    }

    private void CreateMenu(int TabNo)
    {
        foreach ((int number, Node tab) in Node.Part("Tab").Children.Index())
            tab.Get<ButtonFace>()!.Wear(Assets.Sprite(number == TabNo ? "ui/button" : "ui/button_lacquer"));
        goCreateParent.DestroyChildren();
        foreach (DebugMenuEntry entry in _menu.Entries)
        {
            if (TabNo == 0 || entry.TabGroupNo == TabNo)
                Create(entry);
        }
        Node.Part<ScrollView>("BodyField/ScrollObjList").Position = Vector2.Zero;
    }

    private void Create(DebugMenuEntry entry)
    {
        Node row = goCreateButton.Create(goCreateParent);
        row.Name = entry.Key;
        row.Part<Text>("Text").Value = entry.Descriptive;
        Node buttons = row.Part("ButtonS");
        bool isCounted = entry.ChangePoint != 0;
        Bind("No", entry.Btn_No, PressKind.Reset, 0);
        Bind("Yes", entry.Btn_Yes, PressKind.Fill, 0);
        Bind("Less", isCounted ? "−" : "", PressKind.Add, -entry.ChangePoint);
        Bind("More", isCounted ? "＋" : "", PressKind.Add, entry.ChangePoint);
        buttons.Part("Input").Active = isCounted;
        if (isCounted)
            _pressed!(entry.Key, (int)PressKind.Add, 0);           // shows the count

        void Bind(string name, string label, PressKind kind, int change)
        {
            Node button = buttons.Part(name);
            button.Active = label != "";
            button.Part<Text>("Text").Value = label;
            button.Get<Button>()!.Clicked += () => _pressed!(entry.Key, (int)kind, change);
        }
    }
}
