namespace ClientLogic.GameCommon;

/// <summary>The slots of the equipment box, by what is worn there.</summary>
public static class WornPlace
{
    public const int Weapon = 0, Cap = 1, Clothes = 2, Ring = 6, Amulet = 7, Pet = 8;
}
