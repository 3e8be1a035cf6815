using System.Numerics;

namespace Screens.Home;

/// <summary>
/// All who are about in the village: the people of each house that stands, the pets that fight beside the hero, and somebody from each island
/// that he has tied to home lately.
/// </summary>
public sealed partial class Villagers : Component, IUpdate
{
    /// <summary>They come one after the other, so that opening the village takes no longer for them.</summary>
    private const float ArrivalSeconds = 0.15f;

    /// <summary>The folder with the models of the tribe.</summary>
    internal const string People = "Game/Villagers/";

    private const string Models = "Game/Models/";

    /// <summary>The people of the houses. Whoever works has one place, beside his house, and looks at it.</summary>
    private static readonly (int House, string Model, Dweller Dweller)[] people =
    [
        (Building.Forge, People + "smith", new("Work", 140, [new(338, 4)])),
        (Building.LumberMill, People + "sawyer", new("Work", 140, [new(-272, -52)])),
        (Building.Quarry, People + "quarrier", new("Work", 220, [new(284, -68)])),
        (Building.CampFire, People + "cook", new("Sit", 130, [new(-252, -262)])),
        (Building.ChiefsHut, People + "chief", new("Idle", 180, [new(-86, 70), new(-86, -2)])),
        (Building.HuntingGround, Models + "1831_01", new("Idle", 180, [new(-374, 10), new(-326, 160)])),
        (Building.HuntingGround, Models + "1832_01", new("Idle", 180, [new(-362, -190), new(-338, -110)])),
    ];

    /// <summary>Somebody from each island, the first one first.</summary>
    private static readonly string[] neighbours =
    [
        "3001", "3017", "3031", "3053", "3013", "3038", "3331", "3111", "3047", "3032",
        "3078", "3214", "3119", "3201", "3223", "3203", "3219", "3241", "3318", "3268",
    ];

    /// <summary>Where guests from other islands go. When all these places are taken, a new guest comes for the one who has been here longest.</summary>
    private static readonly Dweller[] guests =
    [
        new("Idle", 180, [new(80, -136), new(80, -240)]),
        new("Idle", 180, [new(252, 168), new(348, 72)]),
        new("Idle", 180, [new(-246, 30), new(-326, 54)]),
        new("Idle", 180, [new(346, -90), new(298, -250)]),
        new("Idle", 180, [new(-232, -157), new(-232, -213)]),
        new("Idle", 180, [new(361, 285), new(249, 205)]),
        new("Idle", 180, [new(-353, 186), new(-257, 314)]),
        new("Idle", 180, [new(260, -122), new(236, -242)]),
    ];

    /// <summary>Where the pets play.</summary>
    private static readonly Dweller[] playground =
    [
        new("Idle", 180, [new(-298, 176), new(-282, 224)]),
        new("Idle", 180, [new(-364, 222)]),
    ];

    [View] private Villager villager = null!;

    private readonly Dictionary<Dweller, string> models = [];
    private readonly Queue<Dweller> arrivals = [];
    private readonly Dictionary<Dweller, Villager> villagers = [];
    private float nextArrival;

    /// <summary>Looks who has come since.</summary>
    public void Gather()
    {
        foreach (var (house, model, dweller) in people)
            if (Save.Village.Has(house))
                Invite(dweller, model);
        foreach (var (dweller, pet) in playground.Zip(Save.GetCombatBabyList().Where(static id => id > 0)))
            if (Tables.Character_Char.GetBeanById(pet)?.ModelID is { } model)
                Invite(dweller, Models + model);
        var wonIslands = Math.Min(neighbours.Length, FurthestChapter.Of(Save.RunData, Tables.CarnivalWeeks, Station.Story).Stage);
        for (var island = Math.Max(0, wonIslands - guests.Length); island < wonIslands; island++)
            Invite(guests[island % guests.Length], $"{Models}{neighbours[island]}_01");
    }

    public void Update()
    {
        SortByDepth();
        nextArrival -= GameTime.RealDelta;
        if (nextArrival > 0 || !arrivals.TryDequeue(out var dweller))
            return;
        nextArrival = ArrivalSeconds;
        if (!villagers.TryGetValue(dweller, out var newcomer))
            villagers[dweller] = newcomer = villager.SceneObject.Copy(SceneObject).GetComponent<Villager>()!;
        newcomer.Live(dweller, models[dweller]);
    }

    private void Invite(Dweller dweller, string model)
    {
        if (models.GetValueOrDefault(dweller) == model)
            return;
        models[dweller] = model;
        arrivals.Enqueue(dweller);
    }

    /// <summary>Whoever stands farther down is nearer, and covers the others. Nobody overtakes more than one in a frame.</summary>
    private void SortByDepth()
    {
        const int firstVillager = 1; // behind the sample of which all are copies
        for (var i = firstVillager + 1; i < Transform.ChildCount; i++)
            if (DepthOf(i) > DepthOf(i - 1))
                Transform.GetChild(i).SiblingIndex = i - 1;
    }

    private float DepthOf(int child) => ((RectTransform)Transform.GetChild(child)).AnchoredPosition.Y;
}

/// <summary>How somebody in the village lives. His ways lead past the names of the houses, which would hide him.</summary>
/// <param name="Deed">The clip of what he does at his places.</param>
/// <param name="Facing">Where he looks meanwhile, in degrees: 180 to the player, 90 to the right.</param>
/// <param name="Places">Where he goes in turn: the places of his feet, from the middle of the houses.</param>
internal sealed record Dweller(string Deed, float Facing, Vector2[] Places);
