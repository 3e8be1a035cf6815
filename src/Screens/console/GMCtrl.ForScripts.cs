namespace Screens.Console;

public sealed partial class GMCtrl
{
    public void PauseGame()
    {
        isPaused = !isPaused;
        Game.Battle.GameLogic.SetPause(isPaused);
    }

    public static void AutoDrop() => GC.Collect();

    public void AddTiLiKey() => Grant(1, 1000);

    public void AddGold() => Grant(3, 1000);

    public void AddForgeKey() => Grant(8, 1000);

    public void AddTalentKey() => Grant(9, 1000);

    public void AddPetFood() => Grant(10, 1000);

    public void AddEquipJingHua() => Grant(16, 1000);

    public void AddBattleGold() => Grant(11, 1000);

    public void AddWoodKey() => Grant(7, 1000);

    public void AddStoneKey() => Grant(6, 1000);
}
