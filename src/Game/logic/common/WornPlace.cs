namespace ClientLogic.GameCommon;

/// <summary>Places of the hero, by what is worn there.</summary>
public static class WornPlace
{
    public const int Weapon = 0, Clothes = 2, Ring = 6, Amulet = 7, Pet = 8;
}
