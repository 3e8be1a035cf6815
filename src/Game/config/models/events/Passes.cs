namespace TableTool;

/// <summary>A level of a pass with the gifts of its lanes. The great pass alternates between three editions.</summary>
[TableRow("Passport", "Passport2", "PassportFood", "SmallFestivalPassport", "DyinglPassport")]
public sealed partial class PassLevel
{
    public int ID = -1; // level, from 0
    public int MaxLevel_2 = -1; // the last level
    public int Exp_2 = -1; // what the level takes; in small passes, what all take up to it
    public int NeedDayNum = -1; // open from this day
    public DBCKeyValue[]? Option; // "[年月日]=(year,month - 1,day)" of the first edition, "[经验]=" for each level behind the last
    [Rewards] public DBCKeyValue[]? FreeReward_2, FreeReward2_2, FreeReward3_3; // by edition
    [Rewards] public DBCKeyValue[]? CurReward_2; // the lane for diamonds
    [Rewards] public DBCKeyValue[]? PayReward_2, PayReward2_2, PayReward3_3; // the lane of the card, by edition
    [Picture] public string? FreeIcon_2, FreeIcon2_2, FreeIcon3_3, PayIcon_2, PayIcon2_2, PayIcon3_3;
    public int CurIsOpen = -1, PayIsOpen = -1; // lanes that are sold
    public int CurMoneyNum = -1; // diamonds for their lane
    [Costs] public DBCKeyValue[]? ConsumeSet; // a step for money or things
    public string? RanSeImg; // piece of a picture that each level shows
}
