namespace Game.Battle;

public sealed partial class ColliderCheckEntity
{
    /// <summary>Called for each object, also of those that are no fighters.</summary>
    public void SetOnTriggerEnterDelegate(Action<SceneObject>? call) => onObjectEntered = call;

    /// <inheritdoc cref="SetOnTriggerEnterDelegate(Action{SceneObject})"/>
    public void SetOnTriggerExitDelegate(Action<SceneObject>? call) => onObjectLeft = call;

    /// <summary>Is never listed, whoever uses this.</summary>
    public void AddIgnoreEntity(EntityBase entity) => ignoreEntityList.Add(entity);

    public void CleanInTriggerEntityList() => inTriggerEntityList.Clear();
}
