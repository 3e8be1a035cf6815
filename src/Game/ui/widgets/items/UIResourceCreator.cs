using Game.Battle;
using Game.Services;

namespace Game.Ui;

/// <summary>
/// Creates small views that many screens use. Each call creates a new one, which belongs to the caller. For views of its own a screen
/// calls <see cref="Get"/>.
/// </summary>
public sealed class UIResourceCreator : CInstance<UIResourceCreator>
{
    public PropOneEquip? GetPropOneEquip(Transform? parent, Action<PropOneEquip?>? onLoaded = null) =>
        Get("UIPanel/CharUI/EquipPropOne", parent, onLoaded);

    public EquipOneCtrl? GetEquip(Transform? parent, Action<EquipOneCtrl?>? onLoaded = null) =>
        Get("UIPanel/CharUI/EquipOne", parent, onLoaded);

    public EquipWearCtrl? GetEquipWear(Transform? parent, Action<EquipWearCtrl?>? onLoaded = null) =>
        Get("UIPanel/CharUI/EquipWear", parent, onLoaded);

    public UILineCtrlOne? GetUILineOne(Transform? parent, Action<UILineCtrlOne?>? onLoaded = null) =>
        Get("UIPanel/ACommon/UILineOne", parent, onLoaded);

    [ForScripts]
    public SaiJiChengJiuOne? GetSaiJiChengJiuOne(Transform? parent, Action<SaiJiChengJiuOne?>? onLoaded = null) =>
        Get("UIPanel/XinSaiJi/SaiJiChengJiu", parent, onLoaded);

    public SceneObject? GetEquipOne_UP(Transform? parent, Action<SceneObject?>? onLoaded = null) =>
        Get("UIPanel/CharUI/Equip_Up", parent, onLoaded);

    public static void OnSetParentNormal(SceneObject? item, Transform? parent) => GameTools.SetParentNormal(item, parent);

    [ForScripts]
    public static void OnSetParentNormal(Component? item, Transform? parent) => GameTools.SetParentNormal(item?.Transform, parent);

    /// <summary>
    /// Creates a view by its path. The answer is one of its components, or the object itself; null while the view is loading, and when
    /// there is none.
    /// </summary>
    public T? Get<T>(string path, Transform? parent, Action<T?>? onLoaded = null) where T : class
    {
        T? item = null;
        Singletons.Get<Templates>().TryLoad(path, sceneObject =>
        {
            item = sceneObject as T ?? sceneObject?.GetComponent<T>();
            if (item is not null)
            {
                OnSetParentNormal(sceneObject, parent);
                sceneObject!.SetActive(true);
            }
            else
            {
                Debug.LogWarning($"There is no {typeof(T).Name} at '{path}'.");
                sceneObject?.Destroy();
            }

            onLoaded?.Invoke(item);
        });
        return item;
    }
}
