/*
 * Offers short commands that pause the game, collect garbage or give a currency. Those for
 * currencies all go through GiveCurrency, which passes their 1000 to GetInputValue before it asks
 * the server.
 */
namespace Screens.Console;

public sealed partial class GMCtrl
{
    public void PauseGame()
    {
        // Flipped before it is passed on, so calls alternate between pausing and resuming.
        isPaused = !isPaused;
        Game.Battle.GameLogic.SetPause(isPaused);
    }

    public static void AutoDrop() => GC.Collect();

    public void AddTiLiKey() => GiveCurrency(Currency.Stamina, 1000);

    public void AddGold() => GiveCurrency(Currency.Gold, 1000);

    public void AddForgeKey() => GiveCurrency(Currency.ForgeKeys, 1000);

    public void AddTalentKey() => GiveCurrency(Currency.TalentKeys, 1000);

    public void AddPetFood() => GiveCurrency(Currency.PetFood, 1000);

    public void AddEquipJingHua() => GiveCurrency(Currency.Stardust, 1000);

    public void AddBattleGold() => GiveCurrency(Currency.Offerings, 1000);

    public void AddWoodKey() => GiveCurrency(Currency.WoodKeys, 1000);

    public void AddStoneKey() => GiveCurrency(Currency.StoneKeys, 1000);
}
