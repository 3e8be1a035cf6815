using Game.Battle;
using Game.Ui;

namespace Com.Manager;

/// <summary>The stick on the screen comes and goes with the battle.</summary>
public sealed partial class GameManager
{
    /// <summary>The step of the guide that teaches to walk.</summary>
    private const int FirstRoom = 1;

    /// <summary>How many want the stick to stay dead, whoever else would wake it.</summary>
    private int holders;

    /// <summary>Cleared while the player has no say in what the hero does.</summary>
    public bool IsJobEnable { get; private set; } = true;

    /// <summary>The stick of the running battle.</summary>
    public SceneObject? MoveJoy => GameLogic.Release.Mode.GetMoveJoy();

    /// <summary>As long as somebody explains the first room, it does not appear; the end of his words brings it.</summary>
    public void ShowJoy(bool show)
    {
        if (show && WindowUI.IsWindowOpened(WindowID.WindowID_GuideChat) && GameLogic.Hold.Guide.GetBattleGuideStep() == FirstRoom)
        {
            Debug.LogFormat("IsGuiding ShowJoy:{0}", show);
            return;
        }

        Debug.LogFormat("ShowJoy:{0}", show);
        if (MoveJoy is { } joy && joy.Exists())
            joy.SetActive(show);
    }

    public void JoyEnable(bool enable, float delayTime = 0)
    {
        if (enable == IsJobEnable || (enable && holders > 0))
            return;
        IsJobEnable = enable;
        if (GameLogic.Self is not { } hero)
            return;
        if (enable)
        {
            hero.m_MoveCtrl?.RegisterJoyEvent();
            hero.m_AttackCtrl?.RegisterJoyEvent();
        }
        else
        {
            hero.m_MoveCtrl?.RemoveJoyEvent();
            hero.m_AttackCtrl?.RemoveJoyEvent();
            hero.m_MoveCtrl?.OnMoveEnd();
            hero.m_AttackCtrl?.OnMoveEnd();
        }

        ShowJoy(enable);
    }

    public void HoldJoy()
    {
        holders++;
        JoyEnable(false);
    }

    public void FreeJoy()
    {
        // A battle that has ended has let go of everybody.
        if (holders > 0 && --holders == 0)
            JoyEnable(true);
    }

    /// <summary>The battle's screen closes.</summary>
    public void EndGame()
    {
        CameraControlM.Instance.CameraPositionZero();
        RemoveJoy();
    }

    /// <summary>The next battle has a new one, which is heard.</summary>
    public void RemoveJoy()
    {
        if (MoveJoy is { } joy && joy.Exists())
            joy.Destroy();
        IsJobEnable = true;
        holders = 0;
    }
}
