/*
 * Tracks the main player's connection, login and scene, and raises events on the player's event
 * box when a scene is left or fully entered. OnEnterScene stores where the player is,
 * OnEnterSceneComplete marks the entry as finished, and OnLeaveScene clears the place again.
 * OnDisconnect drops the login and the characters as well.
 */
using ClientLogic.Common;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>How far the player is: connected, logged in, in a scene.</summary>
public sealed partial class ClientMainPlayer
{
    private uint lastSceneID = uint.MaxValue;
    private bool isConnected;
    private bool isAccountLoggedIn;
    private bool isInScene;
    private bool hasEnteredScene;

    public bool GetIsConnected() => isConnected;

    public void SetIsConnected(bool isConnect) => isConnected = isConnect;

    /// <summary>Whether the account is logged in and the player's data has come.</summary>
    public bool GetAccountIsLogin() => isAccountLoggedIn;

    public void SetAccountIsLogin(bool isAccountLoggedIn) => this.isAccountLoggedIn = isAccountLoggedIn;

    public bool GetIsEnterScene() => isInScene;

    public void OnEnterScene(uint sceneID, SCENE_POS position, SCENE_KEY sceneKey)
    {
        // Read before SetSceneID overwrites it, so the scene that the player comes from stays
        // known.
        lastSceneID = GetSceneID();
        SetSceneID(sceneID);
        SetScenePos(position);
        SetSceneKey(sceneKey);
        isInScene = true;
    }

    public void OnLeaveScene()
    {
        if (!isInScene)
            return;
        GetSceneKey().CleanUp();
        GetScenePos().CleanUp();
        // Raised while isInScene is still true but after the key and position are cleaned, so
        // handlers can no longer read the old place from them.
        RaiseEvent(MAX_PLAYER_EVENT.ON_LEAVE_SCENE);
        isInScene = false;
    }

    public void OnEnterSceneComplete()
    {
        hasEnteredScene = true;
        RaiseEvent(MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST);
        RaiseEvent(MAX_PLAYER_EVENT.ON_ENTER_SCENE);
    }

    public void OnDisconnect()
    {
        lastSceneID = uint.MaxValue;
        SetSceneID(uint.MaxValue);
        isAccountLoggedIn = false;
        isConnected = false;
        hasEnteredScene = false;
        characters.CleanUp();
    }

    internal void RaiseEvent(MAX_PLAYER_EVENT playerEvent) => events.DoDevent((uint)playerEvent);
}
