/*
 * Builds the scene object of a fighter with its collider, bad status effects and view, and hands
 * the view the templates it later makes its shadow, gauge, marks, effects and treasure from.
 */
using Engine;

namespace Tessin;

/// <summary>How a fighter's view is put together: everything but its model.</summary>
public static class BattleFighter
{
    /// <summary>By it a touch tells fighters from what else stands around.</summary>
    public const string Tag = "Fighter";

    /// <summary>
    /// Makes plain BattleCharacterController views; a derived view needs a template of its own
    /// around Build with its type.
    /// </summary>
    public static readonly Template Template = new("Fighter", Build<BattleCharacterController>);

    internal static SceneObject Build<T>(Transform? parent) where T : BattleCharacterController, new()
    {
        var fighter = new SceneObject("Fighter", parent) { Tag = Tag };
        fighter.AddComponent<BoxCollider>();
        fighter.AddComponent<BadStatusEffectController>();
        var view = fighter.AddComponent<T>();
        view.shadowTemplate = FigureShadow.Template;
        (view.statusUITemplate, view.targetMarkTemplate) = (StatusUIController.Template, TargetMarkUIController.Template);
        (view.standByEffectTemplate, view.terminateEffectTemplate) = (Effect("StandBy"), Effect("Terminate"));
        view.treasureBoxTemplate1 = Effect("Treasure1");
        view.treasureBoxTemplate2 = Effect("Treasure2");
        view.treasureBoxTemplate3 = Effect("Treasure3");
        view.goldTemplate = Effect("TreasureGold");
        return fighter;
    }

    /// <summary>
    /// Effect("Treasure1") loads "Effects/Treasure1". The exclamation mark only quiets the compiler
    /// and checks nothing, so a renamed resource isn't reported here.
    /// </summary>
    static Template Effect(string name) => Resources.Load<Template>("Effects/" + name)!;
}
