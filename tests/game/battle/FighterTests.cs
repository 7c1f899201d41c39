/*
 * Checks what the fighters' views show on the running battle scene: idle motions, bad states,
 * defeat and revival, effect positions and formations. The constructor plays a battle up to the
 * step "Think" and takes one heroine and one monster from it. Tests then change the member behind
 * a view and ask the view to update, since several of the changes show only after such a call.
 */
using System.Numerics;
using Engine;
using Debuffs = Tessin.SkillAbilities.Debuffs.Type;
using Idle = Tessin.AbstractCharacterController.IdleMotions.Type;

namespace Tessin.Tests;

/// <summary>How fighters look on the field.</summary>
public class FighterTests : BattleStage
{
    readonly BattleCharacterController she, it;

    public FighterTests()
    {
        Begin("Think");
        (she, it) = (View(heroine), View(monster));
    }

    /// <summary>
    /// Changes go to the member the view holds, which need not be the object given to the
    /// situation.
    /// </summary>
    BattleMember Her => she.Member;

    [Fact]
    public void They_stand_as_they_feel()
    {
        Assert.Equal(Idle.Wait, Now());
        // Losing 81 percent leaves 19, which is below the limit. Recovering one percent further
        // down gives 20, and that already counts as well: the limit itself is no pinch.
        Her.ReduceHp(Her.Performance.Hp * 81 / 100);
        Assert.Equal(Idle.Pinch, Now());
        // Guarding wins over being in a pinch.
        Her.IsGuard = true;
        Assert.Equal(Idle.Guard, Now());
        Her.IsGuard = false;
        Her.RecoverHp(Her.Performance.Hp / 100);
        Assert.Equal((20, Idle.Wait), (Her.CurrentHpPar, Now()));
        // A seal brings the pinch motion even though her HP would allow waiting.
        Her.AddDebuff(new(Debuffs.Sealed, 0, 2));
        Assert.Equal(Idle.Pinch, Now());

        // The motion is applied first; reading alone would return the one chosen before.
        Idle Now()
        {
            she.ApplyIdleMotion();
            return she.GetCurrentIdleMotion();
        }
    }

    [Fact]
    public void Bad_states_are_seen_as_long_as_they_last()
    {
        Her.AddDebuff(new(Debuffs.Sleep, 0, 2));
        Her.AddDebuff(new(Debuffs.Poison, 100, 2));
        // A weakened attack has no effect of its own, so two effects are expected for three
        // debuffs.
        Her.AddDebuff(new(Debuffs.AtkDown, 100, 2));
        Update();
        var shown = Shown();
        Assert.Equal(["BadStatusPoison", "BadStatusSleep"], shown.Select(effect => effect.Name).Order());
        she.SetVisibility(false);
        Assert.All(shown, effect => Assert.False(effect.Active));
        she.SetVisibility(true);
        Her.RemoveDebuff(Debuffs.Sleep);
        Update();
        Assert.Equal("BadStatusPoison", Assert.Single(Shown()).Name);

        // Updates twice on purpose: a state already shown must not get a second effect. The frame
        // then lets the scene settle before it is searched.
        void Update()
        {
            she.BadStatusEffect!.UpdateCurrent();
            she.BadStatusEffect.UpdateCurrent();
            Frames(1);
        }
        // Searches the whole scene by name, so effects left over anywhere are found too.
        static List<SceneObject> Shown() => [.. SceneObject.FindAll<Transform>().Select(place => place.SceneObject).Where(o => o.Name.StartsWith("BadStatus"))];
    }

    [Fact]
    public void Monsters_vanish_and_leave_what_they_carried_while_heroines_lie()
    {
        it.Member.DropItem = Option.Some(new DropItem { Kind = nameof(Rewards.Kind.Type.Gold), Count = 40 });
        foreach (var view in (BattleCharacterController[])[she, it])
        {
            // More than any fighter has, so both fall. Terminate comes after it and plays the end
            // for a fallen member.
            view.Member.ReduceHp(int.MaxValue);
            view.Terminate();
        }
        Run(0.6f);
        Assert.Equal((true, false), (she.ViewModelInstance!.Active, it.ViewModelInstance!.Active));
        Assert.Contains("TreasureGold", Children(it));
        Assert.All((BattleCharacterController[])[she, it], view => Assert.False(view.StatusUI!.Visibility));

        // Cut-scenes show everybody again, but neither what has vanished nor the gauges of the fallen.
        she.SetVisibility(false);
        it.SetVisibility(false);
        she.SetVisibility(true);
        it.SetVisibility(true);
        Assert.Equal((true, false, false), (she.Visibility, it.Visibility, she.StatusUI!.Visibility));

        // The member is revived before its view, so that the view finds it alive and brings back
        // model and gauge.
        it.Member.Revive(100);
        it.Revive();
        Run(0.5f);
        Assert.Equal((true, true), (it.ViewModelInstance.Active, it.StatusUI!.Visibility));

        static IEnumerable<string> Children(BattleCharacterController view) => view.Transform.Children.Select(child => child.SceneObject.Name);
    }

    [Fact]
    public void Effects_stand_before_the_body_seen_from_the_camera()
    {
        (it.ViewModelDetailProfile.Height, it.ViewModelDetailProfile.Depth) = (2, 1);
        // The camera is ten units straight in front. Half of the height 2 gives y = 1, not 1.5,
        // and half of the depth 1 brings z from 5 to 4.5. The forward variant with the full depth
        // reaches 4, as the monster faces the camera.
        it.Transform.Position = new(3, 0.5f, 5);
        Camera.Main!.Transform.Position = new(3, 0.5f, -5);
        // The height counts from the ground.
        Assert.True(Vector3.Distance(new(3, 1, 4.5f), it.GetEffectPositionForCamera(0.5f, 0.5f)) < 0.001f);
        Assert.Equal(4, it.GetEffectPositionForForward(0.5f, 1).Z, 0.05f);
    }

    [Fact]
    public void Whom_a_skill_reaches_moves_to_the_middle_and_back()
    {
        var side = Driver.teamsController.Enemies;
        // Positions are taken down before the move, to compare with after the reset.
        var places = side.CharacterControllers.Map(view => view.Transform.Position);
        side.Formation.SetAliversPosition([View(other)]);
        Assert.True(Vector3.Distance(BattleFormations.TheirMiddle, View(other).Transform.Position) < 0.01f);
        side.Formation.ResetPositions();
        Assert.All(side.CharacterControllers.Zip(places), pair => Assert.True(Vector3.Distance(pair.Second, pair.First.Transform.Position) < 0.001f));
        // An unknown formation is an error that names the code asked for.
        Assert.Equal("not found sub formation.: SSSSS", Assert.Throws<InvalidOperationException>(() => side.Formation.GetSubFormationSetting("SSSSS")).Message);
    }

    [Fact]
    public void Hiding_tells_who_was_hidden()
    {
        var side = Driver.teamsController.Enemies;
        // Already hidden, so HideIgnoreCharacters leaves it out of its result although it spares
        // nobody. Showing that result again therefore doesn't reveal it.
        it.SetVisibility(false);
        var hidden = side.HideIgnoreCharacters([]);
        Assert.Equal([View(other)], hidden);
        Assert.Equal(hidden, side.ShowCharacters(hidden));
        Assert.False(it.Visibility);
    }
}
