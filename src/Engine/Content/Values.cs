using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads the attributes of scene files: the text of each kind of field.</summary>
internal static class Values
{
    /// <summary>Between the items of a list, and between several calls of one event.</summary>
    private const char Separator = '|';

    public static bool CanRead(Type type)
    {
        Type one = ItemType(type) ?? Nullable.GetUnderlyingType(type) ?? type;
        return one.IsPrimitive || one.IsEnum || one == typeof(string) || one == typeof(Vector2) || one == typeof(Vector4) || one == typeof(Color) ||
            one == typeof(Sprite) || one == typeof(Curve) || one == typeof(Template) || one == typeof(Node) || one.IsAssignableTo(typeof(Component));
    }

    /// <exception cref="FormatException">Says in the message what the text should have been.</exception>
    public static object? Read(Member member, string text, TemplateReader file, string location)
    {
        if (Call.Fits(member.Type))
            return new PlannedCalls([.. Split(text).Select(call => ReadCall(member.Type, call, file, location))]);
        if (ItemType(member.Type) is { } itemType)
            return new PlannedList(member.Type, [.. Split(text).Select(item => ReadOne(itemType, item, file, location))]);
        if (member.AssetExtension is { } extension && text != "" && !Library.Current.Exists(text + extension))
            throw new FormatException($"there is no {extension[1..]} \"{text}\"");
        return ReadOne(member.Type, text, file, location);
    }

    /// <summary>A number, an enum value or the like, which refers to nothing else in the file.</summary>
    public static T Read<T>(string text) where T : struct => (T)ReadOne(typeof(T), text, null!, "")!;

    private static object? ReadOne(Type type, string text, TemplateReader file, string location)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out object? parsed) ? parsed : throw Wrong(text, string.Join(", ", Enum.GetNames(type)));
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => throw Wrong(text, "true or false") };
        if (type.IsPrimitive)
            return ReadNumber(type, text);
        if (type == typeof(Vector2))
            return ReadNumbers(text) switch
            {
                [var both] => new Vector2(both),
                [var x, var y] => new Vector2(x, y),
                _ => throw Wrong(text, "two numbers"),
            };
        if (type == typeof(Vector4))
            return ReadNumbers(text) switch
            {
                [var all] => new Vector4(all),
                [var x, var y] => new Vector4(x, y, x, y),
                [var x, var y, var z, var w] => new Vector4(x, y, z, w),
                _ => throw Wrong(text, "four numbers: left, bottom, right, top"),
            };
        if (type == typeof(Color))
            return ReadColor(text);
        if (text == "")
            return null;
        if (type == typeof(Curve))
            return Curve.TryParse(text, out Curve? curve) ? curve : throw Wrong(text, "\"0:0 0.3:1.2 1:1\", each time with its value");
        if (type == typeof(Sprite))
            return new PlannedSprite(text, location);
        if (type == typeof(Template))
            return new PlannedTemplate(text, location);
        if (text[0] != '#')
            throw Wrong(text, "\"#\" and the name of a node in this file");
        return type == typeof(Node) ? new PlannedNode(file.Node(text[1..])) : new PlannedComponent(file.Component(text[1..], type));
    }

    /// <summary>"Manager.Open(2)", "#Door.DoorMark.Open", "Manager.SetVolume": without brackets a method gets the event's own value.</summary>
    private static PlannedCall ReadCall(Type handler, string text, TemplateReader file, string location)
    {
        int bracket = text.IndexOf('(');
        string path = bracket < 0 ? text : text[..bracket];
        int dot = path.LastIndexOf('.');
        if (dot < 0 || (bracket >= 0 && text[^1] != ')'))
            throw Wrong(text, "a component's method: \"SM_Title.Open(1)\"");
        ComponentPlan target = file.Receiver(path[..dot]);
        string name = path[(dot + 1)..];
        if (target.Type.Method(name) is not { } method)
            throw new FormatException($"{target.Type.Type.Name} has no method \"{name}\" marked [FromContent]");
        Type? eventType = handler.GetGenericArguments().FirstOrDefault();
        Type? taken = method.GetParameters().FirstOrDefault()?.ParameterType;
        string argument = bracket < 0 ? "" : text[(bracket + 1)..^1].Trim();
        if (taken is null)
            return argument == "" ? new PlannedCall(handler, target, name, null, false) : throw new FormatException($"{path} takes no value");
        if (bracket < 0)
            return eventType == taken ? new PlannedCall(handler, target, name, null, true) : throw new FormatException($"{path} needs a value: {taken.Name}");
        if (argument is ['\'', .., '\''])
            argument = argument[1..^1];
        return new PlannedCall(handler, target, name, ReadOne(taken, argument, file, location), false);
    }

    private static object ReadNumber(Type type, string text)
    {
        bool mayBreak = type == typeof(float) || type == typeof(double);
        try
        {
            object number = mayBreak ? double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) : text;
            return Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw Wrong(text, mayBreak ? "a number" : "a whole number");
        }
    }

    private static float[] ReadNumbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read<float>)];

    /// <summary>"#RRGGBB", "#RRGGBBAA" or a name of the palette, which may be followed by an alpha.</summary>
    private static Color ReadColor(string text)
    {
        int space = text.IndexOf(' ');
        string name = space < 0 ? text : text[..space];
        if (!Color.TryParse(name, out Color color) && !Library.Current.Palette.TryGetValue(name, out color))
            throw Wrong(text, "\"#RRGGBB\" or one of " + string.Join(", ", Library.Current.Palette.Keys));
        return space < 0 ? color : color.WithAlpha(Read<float>(text[(space + 1)..]));
    }

    private static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType() :
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    private static string[] Split(string text) => text.Split(Separator, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static FormatException Wrong(string text, string wanted) => new($"\"{text}\" should be {wanted}");
}
