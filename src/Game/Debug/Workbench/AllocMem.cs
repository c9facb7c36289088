using Game.Framework;

namespace Game.Debug;

/// <summary>Measures how much memory the game uses and how often it is collected. A <see cref="GUIObject"/> below it shows the figures.</summary>
public sealed class AllocMem : Component
{
    public const int SIZE_KB = 1024;
    public const int SIZE_MB = SIZE_KB * SIZE_KB;
    private const double SampleSeconds = 0.3;

    private static readonly Singleton<AllocMem> One = new();

    public bool m_IsShow = true;

    private long _lastSize;
    private double _lastSample = -9999;
    private float _lastCollections;
    private double _lastCollectTime;
    private string _shown = "";

    public static AllocMem? Instance => One.Instance;

    public long m_UsedMemSize { get; private set; }

    public long m_MaxUsedMemSize { get; private set; }

    /// <summary>Memory in use before the last collection.</summary>
    public long m_CollectMemSize { get; private set; }

    /// <summary>How much was added in the last 0.3 s.</summary>
    public long m_AllocRate { get; private set; }

    /// <summary>Seconds between the last two collections.</summary>
    public double m_CollectDeltaTime { get; private set; }

    /// <summary>Duration of the frame with the last collection.</summary>
    public float m_LastCollectDeltaTime { get; private set; }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnUpdate(float delta)
    {
        profileStats();
        drawStats();
    }

    private void profileStats()
    {
        int collections = GC.CollectionCount(0);
        if (collections != _lastCollections)
        {
            _lastCollections = collections;
            m_CollectDeltaTime = Clock.RealTime - _lastCollectTime;
            _lastCollectTime = Clock.RealTime;
            m_LastCollectDeltaTime = Clock.UnscaledDelta;
            m_CollectMemSize = m_UsedMemSize;
        }
        m_UsedMemSize = GC.GetTotalMemory(forceFullCollection: false);
        m_MaxUsedMemSize = Math.Max(m_MaxUsedMemSize, m_UsedMemSize);
        if (Clock.RealTime - _lastSample <= SampleSeconds)
            return;
        m_AllocRate = m_UsedMemSize >= _lastSize ? m_UsedMemSize - _lastSize : m_AllocRate;
        _lastSize = m_UsedMemSize;
        _lastSample = Clock.RealTime;
        _shown = $"{m_UsedMemSize / SIZE_MB} MB，最多 {m_MaxUsedMemSize / SIZE_MB} MB\n每 0.3 秒 +{m_AllocRate / SIZE_KB} KB\n{m_CollectDeltaTime:F1} 秒收拾一次";
    }

    private void drawStats()
    {
        if (!m_IsShow || Node.GetBelow<GUIObject>() is not { } screen || screen.LabelText.TrimEnd('\n') == _shown)
            return;
        screen.Text_Remove();
        screen.Text_AppendLine(_shown);
        screen.ViewOnGUI_Box();
        screen.ViewOnGUI_Label();
    }
}
