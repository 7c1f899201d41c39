using System.Numerics;

namespace Tessin;

/// <summary>The ways through the shop, around its furniture.</summary>
public sealed class NodeController
{
    readonly Node entryNode = At(540, 916);

    public NodeController()
    {
        Node front = At(540, 806), left = At(410, 556), right = At(712, 556), kitchen = At(434, 404), shelves = At(700, 404);
        Node register = At(206, 734, Node.Type.Register), cooking = At(118, 414, Node.Type.Cooking),
            cookingDown = At(290, 414, Node.Type.CookingDown), gamePlay = At(836, 566, Node.Type.GamePlay);
        Node tableLeft = At(426, 640, Node.Type.TableLeft), tableRight = At(690, 640, Node.Type.TableRight),
            goodsUp = At(790, 378, Node.Type.GoodsUp), goodsDown = At(884, 742, Node.Type.GoodsDown);
        Connect(entryNode, front, At(420, 776), left, At(206, 610), register);
        Connect(front, At(652, 780), right, At(884, 660), goodsDown);
        Connect(left, kitchen, cooking);
        Connect(kitchen, cookingDown);
        Connect(kitchen, shelves, goodsUp);
        Connect(right, shelves);
        Connect(right, gamePlay);
        Connect(left, tableLeft);
        Connect(right, tableRight);
        foreach (var work in (ReadOnlySpan<Node>)[register, cooking, cookingDown, gamePlay, tableLeft, tableRight, goodsUp, goodsDown]) work.Guide();
    }

    public Node GetEntryNode() => entryNode;

    static Node At(float x, float y, Node.Type type = Node.Type.None) => new(ShopMap.Place(x, y), type);

    /// <summary>A free way through all of them, there and back.</summary>
    static void Connect(params ReadOnlySpan<Node> way)
    {
        for (var i = 1; i < way.Length; i++)
        {
            way[i].Neighbours.Add(way[i - 1]);
            way[i - 1].Neighbours.Add(way[i]);
        }
    }

    /// <summary>A spot where heroines cross or work. It knows the next one on the way to each kind of work.</summary>
    public sealed class Node(Vector2 position, Node.Type type)
    {
        /// <summary>What is done there; at both stoves they cook.</summary>
        public enum Type { None, Register, Cooking, GamePlay, TableLeft, TableRight, GoodsUp, GoodsDown, CookingDown }

        readonly Dictionary<Type, Node> junctions = [];

        internal List<Node> Neighbours { get; } = [];

        public Vector2 Position => position;
        public Type NodeType => type;

        public Node GetNextNode(Type kind) => junctions[kind];

        /// <summary>Tells all others the shortest way here.</summary>
        internal void Guide()
        {
            junctions[type] = this;
            for (var reached = new Queue<Node>([this]); reached.TryDequeue(out var node);)
                foreach (var neighbour in node.Neighbours)
                    if (neighbour.junctions.TryAdd(type, node)) reached.Enqueue(neighbour);
        }
    }
}
