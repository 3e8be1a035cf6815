namespace Screens.Home;

public sealed partial class MainModuleMediator
{
    /// <summary>The position of a button of the bar.</summary>
    public System.Numerics.Vector3 GetDownButtonPos(int index) => Home.PlaceOfButton(index);

    /// <summary>Asks a player who leaves his talents half done to save them.</summary>
    public static void OnSaveSure() => WindowUI.ShowPopWindowUI(Text("UICommon_Tip"),
        Text("您的天赋尚未分配或保存，请先保存天赋"), static () => Save.SaveTalent());

    /// <summary>Nothing that is left of a battle stands between the player and his first pet.</summary>
    public static void TryStartGuideBaby()
    {
        if (!Save.IsNamed || !HasNoPet || Guides.mWord.process != FirstPetStep)
            return;
        Save.Resumption.Forget();
        WindowUI.CloseWindow(WindowID.WindowID_CheckBattleIn);
    }

    public static void Guide() => WindowUI.ShowWindow(WindowID.WindowID_Battle);
}
