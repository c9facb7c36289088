using System.Globalization;

namespace Game.Debug;

/// <summary>The tools that one object has put on the workbench; they are removed together with it.</summary>
public sealed class OptionContainer
{
    private readonly List<ToolOption> _options = [];

    public IReadOnlyList<ToolOption> Options => _options;

    public void AddAction(string name, Action callback, string category, int sortPriority) =>
        _options.Add(new ToolOption(name, category, sortPriority) { Act = callback });

    /// <summary>A bool is a switch, any other type a text to edit. Text that does not parse changes nothing.</summary>
    public void AddValue<T>(string name, Func<T> getter, Action<T> setter, string category, int sortPriority) where T : IConvertible =>
        _options.Add(new ToolOption(name, category, sortPriority)
        {
            Read = () => getter().ToString(CultureInfo.InvariantCulture),
            Write = text =>
            {
                try
                {
                    setter((T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
                }
                catch (Exception exception) when (exception is FormatException or OverflowException)
                {
                    Log.Note($"{name}: \"{text}\" is not a valid {typeof(T).Name}");
                }
            },
            IsSwitch = typeof(T) == typeof(bool),
        });
}

/// <summary>An action, or a value to look at and change.</summary>
/// <param name="Category">The heading above it.</param>
/// <param name="SortPriority">Lowest first.</param>
public sealed record ToolOption(string Name, string Category, int SortPriority)
{
    public Action? Act { get; init; }

    public Func<string>? Read { get; init; }

    public Action<string>? Write { get; init; }

    public bool IsSwitch { get; init; }
}
