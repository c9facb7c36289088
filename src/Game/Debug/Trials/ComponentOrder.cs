namespace Game.Debug;

public enum OrderType
{
    Type = 0,
    Number = 1,
}

/// <summary>Says where a component belongs among those of its node: at a number, or beside those of a type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComponentOrderAttribute : Attribute
{
    public ComponentOrderAttribute(uint order) => (orderType, this.order) = (OrderType.Number, order);

    public ComponentOrderAttribute(Type type) => (orderType, this.type) = (OrderType.Type, type);

    public OrderType orderType { get; }

    public uint order { get; }

    public Type? type { get; }
}

// They only carry their mark.

[ComponentOrder(0)]
public sealed class Order0 : Component;

[ComponentOrder(1)]
public sealed class Order1 : Component;

[ComponentOrder(2)]
public sealed class Order2 : Component;

[ComponentOrder(3)]
public sealed class Order3 : Component;

[ComponentOrder(6)]
public sealed class Order6 : Component;

[ComponentOrder(10)]
public sealed class Order10 : Component;

[ComponentOrder(11)]
public sealed class Order11 : Component;

/// <summary>Beside what can be touched.</summary>
[ComponentOrder(typeof(TapArea))]
public sealed class OrderBoxCollider : Component;

/// <summary>Beside what moves by itself.</summary>
[ComponentOrder(typeof(Puppet))]
public sealed class OrderRigidbody : Component;
