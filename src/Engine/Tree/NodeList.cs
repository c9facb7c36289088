using System.Collections;

namespace Engine;

/// <summary>A snapshot of a node's children: a loop over it may destroy or move any of them.</summary>
public readonly struct NodeList(Node[] nodes, int count) : IReadOnlyList<Node>
{
    public int Count => count;

    public Node this[int index] => index < count ? nodes[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public Enumerator GetEnumerator() => new(nodes, count);

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(Node[] nodes, int count) : IEnumerator<Node>
    {
        private int _index = -1;

        public readonly Node Current => nodes[_index];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++_index < count;

        public void Reset() => _index = -1;

        public readonly void Dispose()
        {
        }
    }
}
