/*
 * Follows GetNextNode from the entrance and from each kind of node to every other, so that no
 * destination is cut off.
 */
using static Tessin.NodeController;

namespace Tessin.Tests;

public class NodeControllerTests
{
    [Fact]
    public void From_the_entrance_and_each_work_every_other_can_be_reached()
    {
        var kinds = Enum.GetValues<Node.Type>().Except([Node.Type.None]).ToList();
        var entrance = new NodeController().GetEntryNode();
        foreach (var from in kinds.ConvertAll(kind => Walk(entrance, kind)).Append(entrance))
            foreach (var to in kinds) Assert.Equal(to, Walk(from, to).NodeType);

        static Node Walk(Node at, Node.Type to)
        {
            // The limit of 20 steps turns a route that runs in circles into a failed assertion
            // instead of a hang.
            for (var steps = 0; steps < 20 && at.NodeType != to; steps++) at = at.GetNextNode(to);
            return at;
        }
    }
}
