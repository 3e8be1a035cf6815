using Game.Battle;
using Game.Ui;

namespace Com.Manager;

/// <summary>The stick on the screen comes and goes with the battle.</summary>
public sealed partial class GameManager
{
    /// <summary>The step of the guide that teaches to walk.</summary>
    private const int WalkingStep = 1;

    /// <summary>How many callers of <see cref="HoldJoy"/> still keep the stick switched off.</summary>
    private int holderCount;

    /// <summary>Whether the player steers the hero now.</summary>
    public bool IsJobEnable { get; private set; } = true;

    /// <summary>The stick of the running battle.</summary>
    public SceneObject? MoveJoy => GameLogic.Release.Mode.GetMoveJoy();

    /// <summary>Shows or hides the stick. It stays hidden for as long as the guide explains how to walk.</summary>
    public void ShowJoy(bool show)
    {
        if (show && WindowUI.IsWindowOpened(WindowID.WindowID_GuideChat) && GameLogic.Hold.Guide.GetBattleGuideStep() == WalkingStep)
        {
            Debug.LogFormat("IsGuiding ShowJoy:{0}", show);
            return;
        }

        Debug.LogFormat("ShowJoy:{0}", show);
        if (MoveJoy is { } joy && joy.Exists())
            joy.SetActive(show);
    }

    /// <summary>Lets the player steer the hero, or not.</summary>
    public void JoyEnable(bool enable, float delayTime = 0)
    {
        if (enable == IsJobEnable || (enable && holderCount > 0))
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

    /// <summary>Switches the stick off, until <see cref="ReleaseJoy"/> has been called as often as this.</summary>
    public void HoldJoy()
    {
        holderCount++;
        JoyEnable(false);
    }

    public void ReleaseJoy()
    {
        // The end of a battle has freed the stick already.
        if (holderCount == 0)
            return;
        holderCount--;
        if (holderCount == 0)
            JoyEnable(true);
    }

    /// <summary>Called when the screen of the battle closes.</summary>
    public void EndGame()
    {
        CameraControlM.Instance.CameraPositionZero();
        RemoveJoy();
    }

    /// <summary>Removes the stick. The next battle makes a new one, which is switched on.</summary>
    public void RemoveJoy()
    {
        if (MoveJoy is { } joy && joy.Exists())
            joy.Destroy();
        IsJobEnable = true;
        holderCount = 0;
    }
}
