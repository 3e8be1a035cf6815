namespace TableTool;

/// <summary>An offer that the hero meets while he defends the tribe.</summary>
[TableRow]
public sealed partial class GuardTribeAdventure
{
    public int ID = -1; // 0: the statue, 2: the toll door
    [Costs] public DBCKeyValue[]? ServerConsume0;
    public DBCKeyValue[]? ClientConsume1; // statue: the wonder that it adds; toll door: the life that the hero pays
    [Rewards] public DBCKeyValue[]? ServerReward1; // statue: the renown that it gives instead of wonder
    [Entries] public int[] ClientReward0 = []; // toll door: by how much the hero's highest life rises
}

/// <summary>Supplies that a player can send to the defence of the tribe. Row 0 holds the gift for sending many of them.</summary>
[TableRow]
public sealed partial class GuardTribeLogistics
{
    public int ID = -1;
    public int Times = -1, Times2 = -1; // row 0: supplies for the gift; each event has its own column
    [Rewards] public DBCKeyValue[]? Reward;
    [Rewards] public DBCKeyValue[]? Reward2;
    [Costs] public DBCKeyValue[]? Consume;
    [Costs] public DBCKeyValue[]? Consume2;
    [Rewards] public DBCKeyValue[]? EndReward; // row 0: what each battle brings on top
    [Rewards] public DBCKeyValue[]? EndReward2;
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes; // what the supply gives to the hero in battle

    /// <summary>What a battle brings on top, once for the gift for supplies, and once for the crown of trouble. It stands in row 0.</summary>
    /// <param name="mode">The mode of the battle.</param>
    public DBCKeyValue[]? BattleExtra(int mode) => mode == Station.Defence ? EndReward : EndReward2;
}

/// <summary>A level of the renown that a player wins by defending the tribe.</summary>
[TableRow]
public sealed partial class GuardTribeRenownLevel
{
    public int ID = -1;
    public int Type = -1; // only levels of type 0 are shown
    public int Level = -1; // from 0; also the bit that records its gift as taken
    public int MaxExp = -1; // the renown that it takes
    [Rewards] public DBCKeyValue[]? Reward, Reward2; // the gift in the first event, and in the second
}
