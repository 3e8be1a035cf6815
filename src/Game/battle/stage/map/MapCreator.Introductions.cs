namespace Game.Battle;

// Effects that introduce a room before its monsters come.
public sealed partial class MapCreator
{
    private const int TimeRoomEffect = 10008061, SignEffect = 10008519;

    /// <summary>Seconds before the sign of a tower, and again until the monsters come.</summary>
    private const float TowerPauseSeconds = 3;

    private const float TimeRoomSeconds = 3.2f;
    private const float ImmortalSeconds = 3.5f;

    private SceneObject? introduction;

    /// <summary>Shows an effect over the window of the battle.</summary>
    public void PlayRanEffect([IdOf("Fx_fx")] int fxID)
    {
        GameLogic.PlayUIEffect(fxID, GetBattleTrans()?.Transform, introduction, isShow: true, playSound: true, (effect, isNew) =>
        {
            if (effect is null)
                return;
            if (isNew)
                DestoryRanEffect();
            introduction = effect;
            effect.SetActive(true);
        });
    }

    public void DestoryRanEffect()
    {
        if (introduction.Exists())
            introduction.Destroy();
        introduction = null;
    }

    /// <summary>Lets the monsters come, in some rooms after an introduction.</summary>
    private void StartMonsters()
    {
        var hasFight = !IsOpenDoor() && !IsSpecialRoom();
        if (hasFight && isRanMonster && IsTowerRoom() && !IsSkillSurvialTime())
        {
            SetDrop(false);
            SequencePool.Get()
                .Wait(TowerPauseSeconds).Call(() => ShowSeasonModel(start: true, success: false, TowerSign))
                .Wait(TowerPauseSeconds).Call(EndIntroduction);
        }
        else if (hasFight && isRanMonster && IsTimeRoom() && !IsHuntingRoom())
        {
            // A time that only a skill of the hero sets needs no introduction.
            if (!IsTimeRoomForTable())
            {
                CreateRanMonster();
                return;
            }

            PlayRanEffect(TimeRoomEffect);
            SequencePool.Get().Wait(TimeRoomSeconds).Call(EndIntroduction);
        }
        else if (hasFight && IsHuntingRoom())
        {
            if (roomid != 0)
                CreateHunting();
        }
        else if (IsImmortalState())
        {
            SequencePool.Get().Wait(ImmortalSeconds).Call(CreateRanMonster);
            ShowImmortalModel(start: true, success: false);
            PlayRanEffect(SignEffect);
        }
        else
            CreateRanMonster();
    }

    private void EndIntroduction()
    {
        CreateRanMonster();
        DestoryRanEffect();
    }
}
