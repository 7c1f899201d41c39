namespace Tessin;

public sealed partial class TeamEditUIController : VeskaBehaviour
{
    /// The tabs.
    public enum Category { TeamEditFormation, Strengthen, Evolve, Awake, Goods }
}
