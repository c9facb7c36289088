using System.Numerics;

namespace Engine;

/// <summary>Attaches its node to a bone of a puppet, with its rotation and scale: somebody in a moving picture, or what he holds.</summary>
public sealed class HangsOn : Component
{
    public Puppet Puppet = null!;                       // set by the template
    public string Bone = "";

    /// <summary>From the bone's pivot to the right and up, in the drawing's units.</summary>
    public Vector2 Offset;

    /// <summary>The size of its own units, relative to those of the drawing.</summary>
    public float Size = 1f;

    protected override void OnLateUpdate(float delta)
    {
        Place bone = Puppet.PlaceOf(Bone);
        var turn = Matrix3x2.CreateRotation(bone.Rotation * (MathF.PI / 180f));
        Node.WorldPlace = bone with { Position = bone.Position + Vector2.Transform(Offset * bone.Scale, turn), Scale = bone.Scale * Size };
    }
}
