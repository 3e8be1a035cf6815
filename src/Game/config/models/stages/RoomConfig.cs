namespace TableTool;

/// <summary>What can lie behind a door: a room, or a choice between rooms, each with its chance.</summary>
[TableRow]
public sealed partial class RoomConfig
{
    public int ID = -1;
    [TextId] public string? Name;
    [Column("ChildID"), IdOf("RoomConfig")] public DBCKeyValue[]? Choices; // key=room(chance,kind)
    public DBCKeyValue[]? Function; // roomtype=..., buildtype=...
    public int Type = -1;
    [Picture] public string? Icon;
    public int DropID = -1;
    [IdOf("Goods_goods")] public int DropGoodID = -1;
    public int ChildType = -1; // 0: a season may leave it out

    public enum Child_Type
    {
        God_Type = 1,
        Function_Type = 2,
    }

    /// <summary>One room of a choice.</summary>
    /// <param name="ChildKey">The god's number, if it is a god's room.</param>
    public sealed record ChildData(int ChildKey, int ChildID, int ChanceNum, Child_Type Type);

    /// <summary>The rooms of the choice in their order.</summary>
    public List<ChildData> Children { get; private set; } = [];

    /// <summary>The numbers of the rooms that can be chosen.</summary>
    public List<int> ChildID { get; private set; } = [];

    public bool HaveChance { get; private set; }

    /// <summary>1 for a choice of gods, 3 for the wizard, 4 for the spring.</summary>
    public int roomType { get; private set; }

    /// <summary>One of these buildings must stand for the room to appear; none means always.</summary>
    public List<int> buildType { get; private set; } = [];

    /// <summary>The room of a choice by its number.</summary>
    public ChildData? Find(int child) => Children.Find(choice => choice.ChildID == child);

    private static ChildData ReadChild(DBCKeyValue choice) =>
        new(choice.KeyInt, choice.IntValue, ChanceNum: choice.GetArg(0, 0), Type: (Child_Type)choice.GetArg(1, 0));

    partial void OnRead(RowData row)
    {
        Children = [.. (Choices ?? []).Select(ReadChild)];
        ChildID = [.. Children.Select(child => child.ChildID)];
        HaveChance = (Choices ?? []).Any(choice => choice.IntArray is [_, ..]);
        roomType = row.GetSubDBC_Int("Function", "roomtype", -1);
        buildType = [.. (Function ?? []).Where(entry => entry.KeyStr == "buildtype").Select(entry => entry.IntValue)];
    }
}
