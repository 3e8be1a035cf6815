namespace Game.Save;

/// <summary>What the list of servers says of the chosen one, and whether the player is in it.</summary>
public sealed partial class LocalSave
{
    /// <summary>Which paid features the server shows: a bit for each.</summary>
    public int view_control_mask;

    public int ServerState;

    public string ServerTips = "";

    private bool isFirstLogin = true, isGameReturn;

    public void SetIsFirstLogin(bool isFirst) => isFirstLogin = isFirst;

    public bool GetIsGameReturn() => isGameReturn;

    public void SetIsGameReturn(bool isReturn) => isGameReturn = isReturn;

    /// <summary>Set once the player is in the game: then a lost connection is told of and comes back.</summary>
    public bool IsCanShowNetDoing;

    /// <summary>Whether the player is in the game. It can be asked before there is anything of him.</summary>
    public static bool IsInGame => Singletons.Find<LocalSave>()?.IsCanShowNetDoing == true;
}
