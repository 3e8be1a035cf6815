using ClientLogic.Data;
using TableTool;

namespace LocalServer;

/// <summary>Gives a new character what he begins with.</summary>
internal static class NewCharacter
{
    private const int Never = -1;

    public static void Equip(Character character, GameServer server)
    {
        character.Progress.FirstDay = server.Now / TimeOfDay.Day;
        character.Progress.Day = character.Progress.FirstDay - 1; // his first day begins when he enters
        character.Progress.Chance = server.NextSeed();
        character.Purse.SetAmount(Currency.Stamina, 2 * server.Constant(Tuning.FullStamina));
        character.Run.UpdateAddVigorTime = (int)server.Now;
        character.Purse.SetAmount(Currency.Diamonds, 100);
        character.Purse.SetAmount(Currency.Gold, 100);
        character.Settings.CustomData[PlayerSlot.PaidGiftDay] = Never; // the days of a server count from 0
        character.Run.WeeksList.Add(new DWeeksInfo { WeeksID = 0 });
    }
}
