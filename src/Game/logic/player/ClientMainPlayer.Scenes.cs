using ClientLogic.Common;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>How far the player is: connected, logged in, in a scene.</summary>
public sealed partial class ClientMainPlayer
{
    private uint lastSceneID = uint.MaxValue;
    private bool isConnected;
    private bool isAccountLoggedIn;
    private bool isEnterScene;
    private bool isEnterSceneComplete;

    public bool GetIsConnected() => isConnected;

    public void SetIsConnected(bool isConnect) => isConnected = isConnect;

    /// <summary>Whether the account is logged in and the player's data has come.</summary>
    public bool GetAccountIsLogin() => isAccountLoggedIn;

    public void SetAccountIsLogin(bool isAccountLoggedIn) => this.isAccountLoggedIn = isAccountLoggedIn;

    public bool GetIsEnterScene() => isEnterScene;

    public void OnEnterScene(uint sceneID, SCENE_POS position, SCENE_KEY sceneKey)
    {
        lastSceneID = GetSceneID();
        SetSceneID(sceneID);
        SetScenePos(position);
        SetSceneKey(sceneKey);
        isEnterScene = true;
    }

    public void OnLeaveScene()
    {
        if (!isEnterScene)
            return;
        GetSceneKey().CleanUp();
        GetScenePos().CleanUp();
        Raise(MAX_PLAYER_EVENT.ON_LEAVE_SCENE);
        isEnterScene = false;
    }

    public void OnEnterSceneComplete()
    {
        isEnterSceneComplete = true;
        Raise(MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST);
        Raise(MAX_PLAYER_EVENT.ON_ENTER_SCENE);
    }

    public void OnDisconnect()
    {
        lastSceneID = uint.MaxValue;
        SetSceneID(uint.MaxValue);
        isAccountLoggedIn = false;
        isConnected = false;
        isEnterSceneComplete = false;
        characters.CleanUp();
    }

    internal void Raise(MAX_PLAYER_EVENT moment) => events.DoDevent((uint)moment);
}
