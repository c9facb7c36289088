using System.Globalization;
using System.Numerics;
using ContentBuilder;
using Game.MiniGame;

namespace Tests;

/// <summary>Watches the workplaces on board for longer than any player would.</summary>
public sealed class SpotTests() : WorldTest(OpenGame("Spot"))
{
    private const float FrameSeconds = 0.05f;
    private const float VisitSeconds = 900f;
    private const float HalfScreen = 1389f;

    /// <summary>The joints that show whether a person is moving.</summary>
    private static readonly string[] Joints = ["all", "body", "head", "arm_n", "fore_n", "arm_f", "fore_f", "foot_n", "friend", "cup"];

    /// <param name="clip">The clip at the end of a guest's visit, or of a round of work.</param>
    /// <param name="atLeast">How often it must be played in an hour.</param>
    [Theory]
    [InlineData("dining", "_05_", 40)]
    [InlineData("kitchen", "ruri_kitchen", 500)]
    [InlineData("front", "_front5_", 150)]
    [InlineData("bar", "_bar3", 40)]
    public void ForAnHourEverybodyIsAlive(string name, string clip, int atLeast)
    {
        Bundle.Open(Builder.BundlePath(Assets.Folder, $"spot_{name}"));
        Frame();
        int rounds = 0;
        var left = new List<WeakReference>();
        for (int visit = 0; visit < 4; visit++)
        {
            GA_TimeJobBgBase place = Enter(name);
            left.Add(new WeakReference(place));
            Person[] people = [.. place.Node.Below(includeHidden: true).Select(node => node.Get<Puppet>()).OfType<Puppet>()
                .Where(puppet => Skeleton.Of(puppet.Skeleton)!.Bones.Any(bone => bone.Name == "head")).Select(puppet => new Person(puppet))];
            foreach (Person person in people)
                person.Puppet.Completed += entry => rounds += entry.Name.Contains(clip, StringComparison.Ordinal) ? 1 : 0;
            for (float time = 0f; time < VisitSeconds; time += FrameSeconds)
            {
                Frame(FrameSeconds);
                foreach (Person person in people)
                    person.Look(FrameSeconds);
                foreach (Person person in people)
                    Assert.False(person.StillSeconds > 2.5f, $"{person} has stood still since {time - person.StillSeconds:0} s of visit {visit}.");
                for (int i = 0; i < people.Length; i++)
                {
                    for (int j = 0; j < i; j++)
                        Assert.False(people[i].WalksThrough(people[j]), $"{people[i]} walks through {people[j]} at {time:0} s of visit {visit}.");
                }
            }
            place.Node.Destroy();
            Frame();
        }
        Assert.True(rounds >= atLeast, $"{rounds} times {clip}");
        GC.Collect();
        Assert.DoesNotContain(left[..^1], place => place.IsAlive);
    }

    private GA_TimeJobBgBase Enter(string name)
    {
        Node room = Template.Of($"MiniGame/spot_{name}/{name}").Create(Tree.Find("CanvasMain")!);
        room.Scale = new Vector2(0.56f);
        GA_TimeJobBgBase place = room.Get<GA_TimeJobBgBase>()!;
        place.InitAnimation();
        Frame();
        return place;
    }

    private sealed class Person(Puppet puppet)
    {
        private Vector2 _feet;
        private float _pose;
        private bool _isSeen;
        private bool _walks;

        public Puppet Puppet => puppet;

        public float StillSeconds { get; private set; }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{puppet.Node.Name} ({puppet.Current()?.Name} at {_feet.X:0}, {_feet.Y:0})");

        public void Look(float seconds)
        {
            Place all = puppet.PlaceOf("all");
            _isSeen = MathF.Abs(all.Scale.X * all.Scale.Y) > 0.01f && MathF.Abs(all.Position.X) < HalfScreen;
            _walks = Vector2.Distance(all.Position, _feet) > 2f;
            _feet = all.Position;
            float pose = Joints.Select(puppet.PlaceOf).Sum(place => place.Position.X + 1.7f * place.Position.Y + place.Rotation);
            StillSeconds = _isSeen && MathF.Abs(pose - _pose) < 0.002f ? StillSeconds + seconds : 0f;
            _pose = pose;
        }

        /// <summary>True if both have their feet at the same position. A person who passes in front of another has his feet lower on the screen.</summary>
        public bool WalksThrough(Person other) =>
            _isSeen && other._isSeen && (_walks || other._walks) && MathF.Abs(_feet.X - other._feet.X) < 40f && MathF.Abs(_feet.Y - other._feet.Y) < 18f;
    }
}
