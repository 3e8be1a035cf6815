namespace Game.Save;

/// <summary>What the list of servers says of the chosen server, and whether the player has entered the game there.</summary>
public sealed partial class LocalSave
{
    /// <summary>Which parts of the game the server shows, with a bit for each: see <see cref="VIEW_CONTROL_TYPE"/>.</summary>
    public int view_control_mask;

    public int ServerState;

    public string ServerTips = "";

    private bool isFirstLogin = true, isGameReturn;

    /// <summary>Set while the player is in the game. Only then he is told of a lost connection, and it is restored.</summary>
    public bool IsCanShowNetDoing;

    /// <summary>Whether the player is in the game. It can be asked before his data is loaded.</summary>
    public static bool IsInGame => Singletons.Find<LocalSave>()?.IsCanShowNetDoing == true;

    public void SetIsFirstLogin(bool isFirst) => isFirstLogin = isFirst;

    public bool GetIsGameReturn() => isGameReturn;

    public void SetIsGameReturn(bool isReturn) => isGameReturn = isReturn;
}
