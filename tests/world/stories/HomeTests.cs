/*
 * Reads the documents made for each heroine's home back from JSON and checks what she does by the
 * hour, by touch and by talk level. The tests go through Documents, which finds a document's text
 * by its asset name, and run once for each of the heroines 1 to 12.
 */
using System.Text.Json;

namespace Tessin.World.Tests;

public class HomeTests
{
    /// <summary>
    /// The plans keep their data in fields, which System.Text.Json passes over unless told
    /// otherwise.
    /// </summary>
    static readonly JsonSerializerOptions form = new() { IncludeFields = true };

    public static TheoryData<long> Heroines => [.. Enumerable.Range(1, 12).Select(i => (long)i)];

    /// <summary>
    /// Asset names must differ within a home, or ToDictionary throws.
    /// </summary>
    static Dictionary<string, string> Documents(long heroine) => StorySteps.HomeOf(Singers.Heroine(heroine))!.Documents().ToDictionary(d => d.Asset, d => d.Json);

    [Theory, MemberData(nameof(Heroines))]
    public void She_greets_at_every_hour_and_has_something_to_say_from_the_start(long heroine)
    {
        var plan = JsonSerializer.Deserialize<CharacterPhysicalContactPlan>(Documents(heroine)[$"scenario_{heroine:D4}_attention"], form)!;
        // Exactly one reaction may claim an hour: a gap fails here as much as an overlap.
        for (int hour = 0; hour < 24; hour++) Assert.Single(plan.loginReactions, r => r.Contains(hour));
        // A new heroine's talk levels are 1: each list needs an action for her.
        Assert.All(plan.loginReactions.Concat<HasCharacterActions>(plan.tapReactions).Concat(plan.timerReactions),
            r => Assert.Contains(r.actions, a => a.loginTalkLevel <= 1 && a.ordinaryTalkLevel <= 1));
    }

    [Theory, MemberData(nameof(Heroines))]
    public void Touches_beyond_head_face_hands_and_shoulders_meet_a_friendly_no(long heroine)
    {
        var documents = Documents(heroine);
        // Throws if a part of the body is listed twice, so each has one list of answers.
        var touches = JsonSerializer.Deserialize<TouchOsawari>(documents["communication_touch_1"], form)!.tapEvents.ToDictionary(t => t.reaction.parts, t => t.reaction.actions);
        foreach (string part in new[] { "BodyBack", "Breast", "Hip", "Leg", "Other" }) Assert.All(touches[part], a => Assert.Equal("Refuse", a.motion));
        foreach (string part in new[] { "Head", "Face", "Hand", "Shoulder" }) Assert.All(touches[part], a => Assert.Equal("Touch" + part, a.motion));

        // Growing closer adds answers.
        var close = JsonSerializer.Deserialize<TouchOsawari>(documents["communication_touch_3"], form)!.tapEvents.Single(t => t.reaction.parts == "Head").reaction.actions;
        // The same touch on the head must have more answers in the third document than in the
        // first.
        Assert.True(close.Count > touches["Head"].Count);
    }
}
