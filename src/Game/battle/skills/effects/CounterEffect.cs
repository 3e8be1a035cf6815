namespace Game.Battle;

/// <summary>Counts something of the fighter up by one as long as it has the skill.</summary>
public abstract class CounterEffect(Action<EntityData, int> change) : SkillAloneBase
{
    protected override void OnInstall() => Hold(sign => change(Data, sign));
}
