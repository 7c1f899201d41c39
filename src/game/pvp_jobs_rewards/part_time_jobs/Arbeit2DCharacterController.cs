/*
 * Walks one heroine through the shop as an endless coroutine: reserve a place, walk there node by
 * node, work, release it, take the next. The set of reserved places is handed in from outside and
 * shared with the other heroines, which is how they keep out of each other's way. Initialize must
 * run before Play, because the routine needs the order of work, the figure and the starting node.
 * Destroying her releases her place too.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Tessin.NodeController;

namespace Tessin;

/// <summary>One little heroine at work: she goes from place to place, each time to the next one of hers that is free.</summary>
public sealed class Arbeit2DCharacterController : VeskaBehaviour
{
    public enum WalkState { Idle, WalkDown, WalkUp, WalkLeft, WalkRight }

    /// <summary>What there is to do, and for how many seconds.</summary>
    readonly record struct ActionPattern(Node.Type TargetNodeType, int AnimationSecond);

    const float speed = 80, pauseSeconds = 2;

    /// <summary>
    /// Initialize reads this table in steps of 3, starting at the character id. As 3 and 8 share no
    /// factor, every entry comes up once: id 1 gives 1, 4, 7, 2, 5, 0, 3, 6. With a length
    /// divisible by 3, such as 9, some places would repeat and others be left out.
    /// </summary>
    static readonly ActionPattern[] work =
    [
        new(Node.Type.Register, 12), new(Node.Type.TableLeft, 8), new(Node.Type.Cooking, 14), new(Node.Type.GoodsUp, 9),
        new(Node.Type.TableRight, 8), new(Node.Type.GoodsDown, 10), new(Node.Type.CookingDown, 12), new(Node.Type.GamePlay, 10),
    ];

    ArbeitMapController mapController = null!;
    HashSet<Node.Type> currentTargetNodeTypes = null!;
    ShopFigure figure = null!;
    ActionPattern[] actionPatterns = [];
    /// <summary>
    /// Points at the work she is doing or will try first; GetNextTarget moves it on when places are
    /// taken.
    /// </summary>
    int currentActionPatternIndex;
    Node currentNode = null!;

    /// <summary>Where she works or is going to; nobody else goes there.</summary>
    public Node.Type TargetNodeType { get; private set; }

    public void Initialize(ArbeitMapController mapController, NodeController nodeController, HashSet<Node.Type> currentTargetNodeTypes, Texture sheet, long characterId)
    {
        (this.mapController, this.currentTargetNodeTypes, currentNode) = (mapController, currentTargetNodeTypes, nodeController.GetEntryNode());
        SceneObject.AddComponent<SpriteRenderer>();
        figure = SceneObject.AddComponent<ShopFigure>();
        figure.Sheet = sheet;
        // Everybody has the same to do, each in an order of her own.
        actionPatterns = [.. Enumerable.Range(0, work.Length).Select(i => work[(i * 3 + (int)characterId) % work.Length])];
        Transform.LocalPosition = new(currentNode.Position, 0);
    }

    public void Play(float firstWait) => StartTask(Go(firstWait));

    IEnumerator Go(float firstWait)
    {
        if (firstWait > 0)
        {
            // Hidden while she waits, so she doesn't stand at the entry before her turn.
            GetComponent<SpriteRenderer>()!.Enabled = false;
            yield return Wait.Seconds(firstWait);
            GetComponent<SpriteRenderer>()!.Enabled = true;
        }
        while (true)
        {
            // The place is reserved before the walk begins, so nobody else can set out for it
            // while she is on her way.
            TargetNodeType = GetNextTarget();
            if (TargetNodeType == Node.Type.None)
            {
                // With every place taken she stands still and asks again after two seconds;
                // currentActionPatternIndex stays as it was.
                SetWalkState(WalkState.Idle);
                yield return Wait.Seconds(pauseSeconds);
                continue;
            }
            // GetNextNode gives one step of the way at a time. If she already stands at the
            // target, the loop is skipped and she starts work at once.
            while (currentNode.NodeType != TargetNodeType)
            {
                currentNode = currentNode.GetNextNode(TargetNodeType);
                yield return GoToNode(currentNode);
            }
            SetActionState(TargetNodeType);
            if (TargetNodeType == Node.Type.GamePlay) mapController.PlayTVGame();
            yield return Wait.Seconds(actionPatterns[currentActionPatternIndex].AnimationSecond);
            // Leave comes before the next search, so the place just left is open to everybody,
            // herself included, if the others of hers are taken.
            Leave();
            currentActionPatternIndex = (currentActionPatternIndex + 1) % actionPatterns.Length;
        }
    }

    /// <summary>
    /// Tries her places in order from the current one, once round, and reserves the first free one.
    /// With the index at 2 and the places of 2 and 3 taken, it settles on 4; after that work she
    /// goes on from 5, and the skipped ones wait for the next round.
    /// </summary>
    Node.Type GetNextTarget()
    {
        for (var k = 0; k < actionPatterns.Length; k++)
        {
            var index = (currentActionPatternIndex + k) % actionPatterns.Length;
            // Add returns false if the place is already in the set, so the test and the
            // reservation are one step.
            if (!currentTargetNodeTypes.Add(actionPatterns[index].TargetNodeType)) continue;
            currentActionPatternIndex = index;
            return actionPatterns[index].TargetNodeType;
        }
        return Node.Type.None;
    }

    IEnumerator GoToNode(Node node)
    {
        var from = new Vector2(Transform.LocalPosition.X, Transform.LocalPosition.Y);
        var way = node.Position - from;
        SetWalkState(GetGoToDirectionWalkState(way));
        // The distance is capped at the length, so she lands exactly on the node. At speed 80 a
        // way of 200 takes 2.5 seconds. A way of zero length never enters the loop, which also
        // avoids dividing by zero.
        for (float gone = 0, length = way.Length(); gone < length;)
        {
            yield return Wait.NextFrame;
            gone = Math.Min(length, gone + speed * Time.Delta);
            Transform.LocalPosition = new(from + way * (gone / length), 0);
        }
    }

    /// <summary>
    /// The longer axis decides, and a tie goes to the horizontal: (-30, 30) is WalkLeft. Y grows
    /// upwards here, so a negative Y means down.
    /// </summary>
    static WalkState GetGoToDirectionWalkState(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y)
        ? way.X < 0 ? WalkState.WalkLeft : WalkState.WalkRight
        : way.Y < 0 ? WalkState.WalkDown : WalkState.WalkUp;

    void SetWalkState(WalkState state) => figure.Play($"{state}");
    /// <summary>
    /// Both cooking places share one animation; the other names must match those the figure knows.
    /// </summary>
    void SetActionState(Node.Type type) => figure.Play(type == Node.Type.CookingDown ? "Cooking" : $"{type}");

    /// <summary>The place is free for the others at once.</summary>
    void Leave()
    {
        // TargetNodeType is read here and in the next line, so it may be cleared only after both.
        if (TargetNodeType == Node.Type.GamePlay) mapController.StopTVGame();
        currentTargetNodeTypes.Remove(TargetNodeType);
        TargetNodeType = Node.Type.None;
    }

    protected override void OnDestroy()
    {
        // When the map goes as well, there is no television left to switch off and no one to free
        // the place for.
        if (!mapController.IsDestroyed) Leave();
    }
}
