using System.Collections;

namespace Tests;

/// <summary>Nodes are created, moved, copied, hidden and destroyed at random, even by components that are just being called.</summary>
public sealed class TreeStormTests
{
    private const int MostNested = 4;

    private static readonly PerWorld<Storm> Here = new(() => new Storm());

    [Fact]
    public void EveryComponentIsNotifiedInOrder()
    {
        for (int seed = 0; seed < 500; seed++)
        {
            using var world = new World(new WorldOptions { Time = new ManualTime(), Seed = seed });
            for (int frame = 0; frame < 100; frame++)
            {
                for (int i = 0; i < 4; i++)
                    Here.Value.Blow();
                world.Frame(0.02f);
                foreach (Leaf leaf in Here.Value.Nodes.SelectMany(node => node.Components).Cast<Leaf>())
                    leaf.Check(leaf.IsLive == (leaf.Enabled && leaf.Node.ActiveInTree), "rests or works against its switches");
            }
            Assert.True(world.Log.Errors.Count == 0, $"Seed {seed}: {world.Log.Errors.FirstOrDefault()}");
        }
    }

    private sealed class Storm
    {
        private readonly Random _chance = World.Current.Chance;
        private readonly List<Node> _nodes = [];
        private int _nested;

        public IEnumerable<Node> Nodes => _nodes.Where(node => node.Exists());

        public void BlowSometimes()
        {
            if (_chance.Next(20) == 0)
                Blow();
        }

        public void Blow()
        {
            if (_nested == MostNested)
                return;
            _nested++;
            _nodes.RemoveAll(node => !node.Exists());
            Node node = _nodes.Count == 0 ? Grow() : _nodes[_chance.Next(_nodes.Count)];
            Node other = _nodes[_chance.Next(_nodes.Count)];
            switch (_chance.Next(10))
            {
                case 0 or 1:
                    Grow().Parent = _chance.Next(2) == 0 ? node : null;
                    break;
                case 2 or 3:
                    node.Active = !node.Active;
                    break;
                case 4 when !other.IsInside(node):
                    node.Parent = other;
                    break;
                case 5 when _nodes.Count > 12:
                    node.Destroy();
                    node.Parent = other.Exists() ? other : null;
                    break;
                case 6 when _nodes.Count < 60:
                    _nodes.AddRange(node.Copy(other).Below(includeHidden: true));
                    break;
                case 7 when node.Get<Leaf>() is { } leaf:
                    leaf.Enabled = !leaf.Enabled;
                    break;
                case 8:
                    node.Get<Leaf>()?.Run(BlowOn());
                    break;
                case 9 when node.Components.Count > 0:
                    node.Components[_chance.Next(node.Components.Count)].Destroy();
                    node.Add<Leaf>();
                    break;
            }
            _nested--;
        }

        private Node Grow()
        {
            var node = new Node($"{_nodes.Count}");
            for (int i = _chance.Next(3); i >= 0; i--)
                node.Add<Leaf>();
            _nodes.Add(node);
            return node;
        }

        private IEnumerator BlowOn()
        {
            yield return null;
            Blow();
            yield return null;
            Blow();
        }
    }

    private sealed class Leaf : Component
    {
        private string _last = "";
        private bool _isOn;
        private bool _hasStarted;
        private long _updated;

        public void Check(bool isRight, string fault)
        {
            if (!isRight)
                Log.Content(Node.Path, $"{fault}, after {_last}");
        }

        protected override void OnCreated() => Take("created", _last == "");

        protected override void OnEnabled()
        {
            Take("enabled", _last != "" && !_isOn);
            _isOn = true;
            Here.Value.BlowSometimes();
        }

        protected override void OnStart()
        {
            Take("start", _isOn && !_hasStarted);
            _hasStarted = true;
            Here.Value.BlowSometimes();
        }

        protected override void OnUpdate(float delta)
        {
            Take("update", _isOn && _hasStarted && _updated < Clock.Frame);
            _updated = Clock.Frame;
            Here.Value.BlowSometimes();
        }

        protected override void OnDisabled()
        {
            Take("disabled", _isOn);
            _isOn = false;
            Here.Value.BlowSometimes();
        }

        protected override void OnDestroyed()
        {
            Take("destroyed", !_isOn && _last != "destroyed");
            Here.Value.BlowSometimes();
        }

        private void Take(string call, bool isRight)
        {
            Check(isRight, $"{call} comes at the wrong time");
            _last = call;
        }
    }
}
