namespace Game.Battle;

// What the player sees of a room before its monsters come.
public sealed partial class MapCreator
{
    private const int TimeRoomEffect = 10008061, SignEffect = 10008519;

    private SceneObject? introduction;

    /// <summary>An effect over the battle's window, before the monsters of some rooms come.</summary>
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

    /// <summary>Rooms with an introduction of their own let their monsters wait for it.</summary>
    private void StartMonsters()
    {
        var fights = !IsOpenDoor() && !IsSpecialRoom();
        if (fights && isRanMonster && IsTowerRoom() && !IsSkillSurvialTime())
        {
            SetDrop(false);
            SequencePool.Get().Wait(3).Call(() => ShowSeasonModel(true, false, 1)).Wait(3).Call(CreateIntroduced);
        }
        else if (fights && isRanMonster && IsTimeRoom() && !IsHuntingRoom())
        {
            // A time that only a skill of the hero sets needs no introduction.
            if (!IsTimeRoomForTable())
            {
                CreateRanMonster();
                return;
            }

            PlayRanEffect(TimeRoomEffect);
            SequencePool.Get().Wait(3.2f).Call(CreateIntroduced);
        }
        else if (fights && IsHuntingRoom())
        {
            if (roomid != 0)
                CreateHunting();
        }
        else if (IsImmortalState())
        {
            SequencePool.Get().Wait(3.5f).Call(CreateRanMonster);
            ShowImmortalModel(true, false);
            PlayRanEffect(SignEffect);
        }
        else
            CreateRanMonster();
    }

    private void CreateIntroduced()
    {
        CreateRanMonster();
        DestoryRanEffect();
    }
}
