namespace Game.Save;

/// <summary>The classes with the rules of the game. They say what follows from the player's data, and what he can do.</summary>
public sealed partial class LocalSave
{
    private WornEquipment? worn, othersWorn;

    /// <inheritdoc cref="Save.Village"/>
    public Village Village => field ??= new(this);

    /// <inheritdoc cref="Save.Arrivals"/>
    public Arrivals Arrivals => field ??= new(this);

    /// <inheritdoc cref="HuntingGround"/>
    public HuntingGround Hunters => field ??= new(this);

    /// <inheritdoc cref="MusicTemple"/>
    public MusicTemple Music => field ??= new(this);

    /// <inheritdoc cref="Save.Badges"/>
    public Badges Badges => field ??= new(this);

    /// <inheritdoc cref="Save.Chests"/>
    public Chests Chests => field ??= new(this);

    /// <inheritdoc cref="Save.FirstSteps"/>
    public FirstSteps FirstSteps => field ??= new(this);

    /// <inheritdoc cref="Save.Furnaces"/>
    public Furnaces Furnaces => field ??= new(this);

    /// <inheritdoc cref="Save.OfferedSkills"/>
    public OfferedSkills OfferedSkills => field ??= new(this);

    /// <inheritdoc cref="Save.Packs"/>
    public Packs Packs => field ??= new(this);

    /// <inheritdoc cref="Save.PetCare"/>
    public PetCare PetCare => field ??= new(this);

    /// <inheritdoc cref="Save.Plans"/>
    public Plans Plans => field ??= new(this);

    /// <inheritdoc cref="Save.Shortage"/>
    public Shortage Shortage => field ??= new(this);

    /// <inheritdoc cref="Save.Upgrades"/>
    public Upgrades Upgrades => field ??= new(this);

    /// <inheritdoc cref="Save.Videos"/>
    public Videos Videos => field ??= new(this);

    /// <inheritdoc cref="Save.Wardrobe"/>
    public Wardrobe Wardrobe => field ??= new(this);

    /// <summary>What the hero wears.</summary>
    /// <param name="isOther">Asks for the other player whose equipment is shown.</param>
    public WornEquipment Equipment(bool isOther = false) =>
        isOther ? othersWorn ??= new(this, isOther: true) : worn ??= new(this, isOther: false);

    /// <inheritdoc cref="Save.RankRace"/>
    public RankRace RankRace => field ??= new(this);

    /// <inheritdoc cref="Save.PlatformLogin"/>
    public PlatformLogin PlatformLogin => field ??= new(this);

    /// <inheritdoc cref="Save.Workshop"/>
    public Workshop Workshop => field ??= new(this);

    /// <inheritdoc cref="Save.Talents"/>
    public Talents Talents => field ??= new(this);

    /// <inheritdoc cref="Save.Progress"/>
    public Progress Progress => field ??= new(this);

    /// <inheritdoc cref="Save.Purse"/>
    public Purse Purse => field ??= new(this);

    /// <inheritdoc cref="PaidCards"/>
    public PaidCards Cards => field ??= new(this);

    /// <inheritdoc cref="RunningEvents"/>
    public RunningEvents Events => field ??= new(this);

    // Rules of runs

    /// <inheritdoc cref="RunNotes"/>
    public RunNotes Notes => field ??= new(this);

    /// <inheritdoc cref="Save.Resumption"/>
    public Resumption Resumption => field ??= new(this);

    /// <inheritdoc cref="RunReports"/>
    public RunReports Reports => field ??= new(this);

    /// <inheritdoc cref="PreparedRewards"/>
    public PreparedRewards PreparedRewards => field ??= new(this);

    /// <inheritdoc cref="Save.DoorSkills"/>
    public DoorSkills DoorSkills => field ??= new(this);

    /// <inheritdoc cref="Save.RoomChance"/>
    public RoomChance RoomChance => field ??= new(this);

    /// <inheritdoc cref="Save.SeasonRuns"/>
    public SeasonRuns SeasonRuns => field ??= new(this);
}
