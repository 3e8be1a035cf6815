namespace Screens.Console;

public sealed partial class GMCtrl
{
    public void PauseGame()
    {
        isPaused = !isPaused;
        Game.Battle.GameLogic.SetPause(isPaused);
    }

    public static void AutoDrop() => GC.Collect();

    public void AddTiLiKey() => Grant(Currency.Stamina, 1000);

    public void AddGold() => Grant(Currency.Gold, 1000);

    public void AddForgeKey() => Grant(Currency.ForgeKeys, 1000);

    public void AddTalentKey() => Grant(Currency.TalentKeys, 1000);

    public void AddPetFood() => Grant(Currency.PetFood, 1000);

    public void AddEquipJingHua() => Grant(Currency.Stardust, 1000);

    public void AddBattleGold() => Grant(Currency.Offerings, 1000);

    public void AddWoodKey() => Grant(Currency.WoodKeys, 1000);

    public void AddStoneKey() => Grant(Currency.StoneKeys, 1000);
}
