namespace Game.Battle;

/// <summary>Raises a counter of the fighter by one while it has the skill.</summary>
public abstract class CounterEffect(Action<EntityData, int> change) : SkillAloneBase
{
    protected override void OnInstall() => Hold(sign => change(Data, sign));
}
