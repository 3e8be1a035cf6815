using Com.Manager;
using Engine.Drawing;
using Game.Ui;

namespace Game.Battle;

public enum CameraShakeType
{
    Crit = 0,
    BridgeDown = 1,
    FirstDrop = 2,
    EquipDrop = 3,
}

/// <summary>
/// The fixed nodes of the scene: layers of the screen, the camera, the room, and the parents of pooled objects. Each is
/// found or made when it is first asked for, and again after it was destroyed.
/// </summary>
public static partial class GameNode
{
    private const string BattleRoot = nameof(BattleRoot);
    private const string RoomNode = BattleRoot + "/Room";
    private const string MonsterNode = RoomNode + "/Monster";

    // The names are made only once, because each critical hit needs one.
    private static readonly string[] shakeClips = [.. Enum.GetNames<CameraShakeType>().Select(static type => "CamShake_" + type)];

    // Screens, the lowest first
    public static Transform m_Root => GetLayer("Canvas");
    public static Transform m_HP => GetLayer("Canvas/HPParent");
    public static Transform m_Joy => GetLayer("Canvas/Joy");
    public static Transform m_UIMain => GetLayer("Canvas/MainUI");
    public static Transform m_InGame => GetLayer("Canvas/GameUI");
    public static Transform m_InGame2 => GetLayer("Canvas/GameUI2");
    public static Transform m_3DRoot => GetLayer("3DCanvas");
    public static Transform m_FrontEvent => GetLayer("Main/FrontEvent");
    public static Transform m_FrontMask => GetLayer("Main/FrontMask");

    // The view
    public static SceneObject m_Light => GetNode("light");
    public static SceneObject m_CameraParent => GetNode(nameof(CameraControlM));
    public static WorldCamera m_Camera => Singletons.Get<WorldCamera>();
    public static CameraShakes m_CameraAni => m_CameraParent.GetOrAddComponent<CameraShakes>();

    // The battle
    public static SceneObject m_Battle => GetNode(BattleRoot);
    public static SceneObject m_Room => GetNode(RoomNode);
    public static SceneObject m_Monster => GetNode(MonsterNode);

    // Parents of objects that wait for their next use
    public static Transform m_PoolParent => GetNode("PoolParent").Transform;
    public static Transform m_PoolMapParent => GetNode("PoolMapParent").Transform;
    public static Transform m_PlayerBullet => GetNode("PlayerBullet").Transform;
    public static Transform m_BulletParent => GetNode("BulletParent").Transform;
    public static Transform MapCacheNode => GetNode("MapCache").Transform;
    public static Transform SoundUINode => GetNode("Sound2DNode").Transform;

    /// <summary>Shakes the picture, but only while the hero fights.</summary>
    public static void CameraShake(CameraShakeType type)
    {
        if (GameLogic.Release.Game.RoomState == RoomState.Runing && Enum.IsDefined(type))
            m_CameraAni.Play(shakeClips[(int)type]);
    }

    /// <summary>Destroys the node of the room's monsters, with everything below it.</summary>
    public static void DestroyMonsterNode()
    {
        if (Singletons.Get<SceneNodes>().Forget(MonsterNode) is not { } node)
            return;
        // The next room may look for its node in this very frame, and must not find the old one.
        node.Name = "";
        node.Destroy();
    }

    private static SceneObject GetNode(string path) => Singletons.Get<SceneNodes>().Get(path);

    private static Transform GetLayer(string path) => UiLayers.Get(path)!.Transform;
}

/// <summary>The nodes that <see cref="GameNode"/> knows, by path.</summary>
internal sealed class SceneNodes
{
    private readonly Dictionary<string, SceneObject> nodes = [];

    public SceneObject Get(string path)
    {
        if (!nodes.TryGetValue(path, out var node) || !node.Exists())
            nodes[path] = node = FindOrMake(path);
        return node;
    }

    public SceneObject? Forget(string path) => nodes.Remove(path, out var node) && node.Exists() ? node : null;

    private SceneObject FindOrMake(string path)
    {
        if (Singletons.Get<Scene>().Find(path) is { } found)
            return found;
        var slashIndex = path.LastIndexOf('/');
        return new(path[(slashIndex + 1)..], slashIndex < 0 ? null : Get(path[..slashIndex]));
    }
}
