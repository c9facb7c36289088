using System.Collections;

namespace Engine;

/// <summary>A value that differs in each instance.</summary>
internal interface IPlanned
{
    object? For(Made made);
}

internal sealed record PlannedNode(NodePlan Node) : IPlanned
{
    public object For(Made made) => made.Nodes[Node.Number];
}

internal sealed record PlannedComponent(ComponentPlan Component) : IPlanned
{
    public object For(Made made) => made.Components[Component.Number];
}

/// <summary>Looked up for each instance, because bundles come and go.</summary>
internal sealed record PlannedSprite(string Name, string Location) : IPlanned
{
    public object For(Made made) => Library.Current.Sprite(Name, Location);
}

internal sealed record PlannedTemplate(string Name, string Location) : IPlanned
{
    public object For(Made made) => Library.Current.TemplateOrEmpty(Name + Template.Extension, Location);
}

internal sealed record PlannedList(Type Type, object?[] Items) : IPlanned
{
    public object For(Made made)
    {
        IList list = Type.IsArray
            ? Array.CreateInstance(Type.GetElementType()!, Items.Length)
            : (IList)Activator.CreateInstance(Type)!;
        for (int i = 0; i < Items.Length; i++)
        {
            object? item = Items[i] is IPlanned planned ? planned.For(made) : Items[i];
            if (Type.IsArray)
                list[i] = item;
            else
                list.Add(item);
        }
        return list;
    }
}

internal sealed record PlannedCall(Type Handler, ComponentPlan Target, string Method, object? Argument, bool TakesEventValue) : IPlanned
{
    public object For(Made made) =>
        new Call(made.Components[Target.Number], Method, Argument is IPlanned planned ? planned.For(made) : Argument, TakesEventValue).As(Handler);
}

internal sealed record PlannedCalls(PlannedCall[] Calls) : IPlanned
{
    public object? For(Made made) => Delegate.Combine([.. Calls.Select(call => (Delegate)call.For(made))]);
}
