namespace Game.Battle;

/// <summary>What one monster drops, while it is hit and when it dies.</summary>
public abstract class DropBase
{
    protected Soldier_soldier m_Data { get; private set; } = null!;

    protected List<BattleDropData> mList { get; } = [];

    protected long MaxHP { get; private set; }

    protected long currentHP { get; set; }

    protected static DropManager Drops => GameLogic.Hold.Drop;

    /// <summary>Makes the rules by which monsters drop things in a mode.</summary>
    public static DropBase CreateFor(GameMode mode) => mode switch
    {
        GameMode.eGold1 => new DropGold(),
        >= GameMode.eChallenge101 and <= GameMode.eChallenge104 => new DropChallenge101(),
        _ => new DropDefault(),
    };

    public void Init(Soldier_soldier row, long hp)
    {
        m_Data = row;
        MaxHP = hp;
        currentHP = hp;
        OnInit();
    }

    [ForScripts]
    public List<BattleDropData> GetDropDead() => OnGetDropDead();

    /// <summary>What drops after a hit. The next hit uses the same list again.</summary>
    public List<BattleDropData>? GetHittedList(long hit) => OnGetHittedList(hit);

    protected virtual void OnInit()
    {
    }

    protected virtual List<BattleDropData> OnGetDropDead()
    {
        Drops.GetRandomLevel(mList, m_Data);
        return mList;
    }

    protected virtual List<BattleDropData>? OnGetHittedList(long hit) => null;
}

public sealed class DropDefault : DropBase;

/// <summary>In challenges nothing drops.</summary>
public sealed class DropChallenge101 : DropBase
{
    protected override List<BattleDropData> OnGetDropDead() => mList;
}

/// <summary>In gold stages a monster loses its gold piece by piece, as it loses its health.</summary>
public sealed class DropGold : DropBase
{
    private readonly List<BattleDropData> hittedList = [];
    private int totalCount, countLeft;

    protected override void OnInit()
    {
        Drops.GetRandomGoldHitted(mList, m_Data);
        totalCount = countLeft = mList.Count;
    }

    protected override List<BattleDropData> OnGetHittedList(long hit)
    {
        hittedList.Clear();
        currentHP += hit;
        var newCountLeft = (int)((float)currentHP / MaxHP * totalCount);
        var count = Math.Clamp(countLeft - newCountLeft, 0, mList.Count);
        countLeft = newCountLeft;
        hittedList.AddRange(mList.GetRange(0, count));
        mList.RemoveRange(0, count);
        return hittedList;
    }
}
