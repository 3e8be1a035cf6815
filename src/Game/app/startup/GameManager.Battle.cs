using Game.Battle;
using Game.Ui;

namespace Com.Manager;

/// <summary>How far the hero is in the current room.</summary>
public enum RoomState
{
    Invalid = 0,
    Wait = 1,
    Runing = 2,
    Throughing = 3, // the hero goes through a door
    Boss = 4,
    Over = 5,
}

/// <summary>Whether a battle is on the screen, and how far the hero is in its room.</summary>
public sealed partial class GameManager
{
    public enum GameState
    {
        eMain = 0,
        eGaming = 1,
    }

    public GameState gameState
    {
        get;
        set
        {
            var previousState = field;
            field = value;
            if (value == GameState.eGaming)
                WindowUI.GameBegin();
            else if (previousState == GameState.eGaming)
            {
                WindowUI.GameOver();
                GameLogic.SetInGame(false);
            }
        }
    }

    public RoomState RoomState { get; private set; }

    public void SetGameState(GameState state) => gameState = state;

    public void SetRoomState(RoomState state) => RoomState = state;

    public void SetRunning() => SetRoomState(RoomState.Runing);
}
