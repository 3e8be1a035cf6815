namespace TableTool;

/// <summary>An offer on the way of a defence.</summary>
[TableRow]
public sealed partial class GuardTribeAdventure
{
    public int ID = -1; // 0 statue, 2 toll
    [Costs] public DBCKeyValue[]? ServerConsume0;
    public DBCKeyValue[]? ClientConsume1; // wonder, or what it costs the hero
    [Rewards] public DBCKeyValue[]? ServerReward1; // renown
    [Entries] public int[] ClientReward0 = []; // life
}

/// <summary>Supplies of a defence. The first row holds what a helpful village gets.</summary>
[TableRow]
public sealed partial class GuardTribeLogistics
{
    public int ID = -1; // 0 settings, then supplies
    public int Times = -1, Times2 = -1; // helps for the gift, by event
    [Rewards] public DBCKeyValue[]? Reward;
    [Rewards] public DBCKeyValue[]? Reward2;
    [Costs] public DBCKeyValue[]? Consume;
    [Costs] public DBCKeyValue[]? Consume2;
    [Rewards] public DBCKeyValue[]? EndReward; // more after a battle
    [Rewards] public DBCKeyValue[]? EndReward2;
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes; // what it gives in battle
}

/// <summary>A level of renown in a defence.</summary>
[TableRow]
public sealed partial class GuardTribeRenownLevel
{
    public int ID = -1;
    public int Type = -1; // 0 shown
    public int Level = -1; // from 0: a bit of the record
    public int MaxExp = -1; // renown that it takes
    [Rewards] public DBCKeyValue[]? Reward; // gift of the great nibble
    [Rewards] public DBCKeyValue[]? Reward2; // of the night of the moths
}
