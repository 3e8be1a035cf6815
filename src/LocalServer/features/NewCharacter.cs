using ClientLogic.Data;

namespace LocalServer;

/// <summary>What a character begins with.</summary>
internal static class NewCharacter
{
    private const int FullStamina = 1001;

    public static void Equip(Character character, GameServer server)
    {
        character.Progress.Day = server.Now / TimeOfDay.Day;
        character.Progress.Chance = server.NextSeed();
        character.Purse.SetAmount(Currency.Stamina, 2 * server.Constant(FullStamina));
        character.Run.UpdateAddVigorTime = (int)server.Now;
        character.Purse.SetAmount(Currency.Diamonds, 100);
        character.Purse.SetAmount(Currency.Gold, 100);
        character.Run.WeeksList.Add(new DWeeksInfo { WeeksID = 0 });
    }
}

/// <summary>The currencies that the server itself deals with.</summary>
internal static class Currency
{
    public const int Stamina = 1;
    public const int Diamonds = 2;
    public const int Gold = 3;
    public const int ForgeKeys = 8;
    public const int TalentKeys = 9;

    /// <summary>What the gods ask for on the way through a chapter.</summary>
    public const int Offerings = 11;

    /// <summary>Offerings that the monsters of a room still hold.</summary>
    public const int Spoils = 13;
    public const int Stardust = 16;
}
