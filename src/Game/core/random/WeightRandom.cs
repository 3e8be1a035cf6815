using Game.Battle;

namespace Qel.Util;

/// <summary>Something that can be drawn; the heavier, the more often.</summary>
public class WeightRandomDataBase(int id, int weight = 0)
{
    [IdOf("any")] public int id { get; } = id;

    public int weight { get; set; } = weight;

    public override string ToString() => $"{GetType().Name} id:{id}, weight:{weight}";
}

/// <summary>Draws one of several things by weight, with the battle's random numbers.</summary>
public class WeightRandom<T> where T : WeightRandomDataBase
{
    protected List<T> list { get; } = [];

    protected int allweight { get; private set; }

    protected virtual string Name => $"WeightRandom<{GetType()}>";

    public int GetAllWeight() => allweight;

    public void Add(T entry, int weight)
    {
        entry.weight = weight;
        list.Add(entry);
        allweight += weight;
    }

    /// <summary>Takes back what was added with that weight.</summary>
    public void Remove(T entry, int weight)
    {
        if (list.Remove(entry))
            allweight -= weight;
    }

    public virtual T GetRandom()
    {
        var weightLeft = GameLogic.Random(0, allweight);
        foreach (var entry in list)
        {
            if (weightLeft < entry.weight)
                return entry;
            weightLeft -= entry.weight;
        }

        throw new InvalidOperationException($"{Name}.GetRandom Weight Random Error!!!");
    }
}

/// <summary>Draws one of several ids by weight.</summary>
public sealed class WeightRandom : WeightRandom<WeightRandomDataBase>
{
    protected override string Name => nameof(WeightRandom);

    public void Add(int id, int weight) => Add(new WeightRandomDataBase(id), weight);

    public new int GetRandom() => base.GetRandom().id;

    public override string ToString() => string.Concat(list.Select(entry => $"{entry.id}:{entry.weight} "));
}

/// <summary>Something that may not be drawn too often in a row.</summary>
public sealed class WeightRandomCountData(int id) : WeightRandomDataBase(id)
{
    private int drawsInARow;
    private int lastDrawIndex;

    /// <summary>Starts to count anew if another thing was drawn last. Returns whether this one may be drawn again.</summary>
    public bool GetCanRandom(int randomIndex, int maxCount)
    {
        if (randomIndex != lastDrawIndex)
            drawsInARow = 0;
        return drawsInARow < maxCount;
    }

    /// <summary>Remembers the draw in which it came.</summary>
    public void RandomSelf(int randomIndex)
    {
        drawsInARow++;
        lastDrawIndex = randomIndex;
    }
}

/// <summary>Draws ids by weight, but none more often in a row than allowed. Monsters vary their attacks by it.</summary>
public sealed class WeightRandomCount(int maxInARow) : WeightRandom<WeightRandomCountData>
{
    private int randomIndex;

    public WeightRandomCount(int maxInARow, int idCount) : this(maxInARow)
    {
        for (var id = 0; id < idCount; id++)
            Add(id, weight: 1);
    }

    protected override string Name => nameof(WeightRandom);

    public void Add(int id, int weight) => Add(new WeightRandomCountData(id), weight);

    public new int GetRandom()
    {
        var drawnEntry = base.GetRandom();
        // When there is nothing else to draw, the same id may come again.
        while (!drawnEntry.GetCanRandom(randomIndex, maxInARow) && list.Exists(entry => entry.weight > 0 && entry != drawnEntry))
            drawnEntry = base.GetRandom();
        randomIndex++;
        drawnEntry.RandomSelf(randomIndex);
        return drawnEntry.id;
    }
}

/// <summary>A bullet that answers an attack, and how hard it hits.</summary>
public sealed class AttackCallData([IdOf("Weapon_weapon")] int bulletID, float hitRatio, int weight)
    : WeightRandomDataBase(bulletID, weight)
{
    public float hitratio { get; } = hitRatio;
}
