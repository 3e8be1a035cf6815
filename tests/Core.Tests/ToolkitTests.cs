using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tests;
using static Assets.Scripts.Utility.Toolkit;

namespace Core.Tests;

public sealed class ToolkitTests : EngineTest
{
    public static TheoryData<object?, OBJECT_TYPE> Values => new()
    {
        { null, OBJECT_TYPE.Empty }, { DBNull.Value, OBJECT_TYPE.Empty }, { 1L, OBJECT_TYPE.Empty },
        { 1, OBJECT_TYPE.Int32 }, { DayOfWeek.Friday, OBJECT_TYPE.Int32 }, { "x", OBJECT_TYPE.String },
        { Vector3.One, OBJECT_TYPE.Vector3 }, { Color.White, OBJECT_TYPE.Color }, { new object(), OBJECT_TYPE.Object },
    };

    [Theory]
    [MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void Values_have_kinds(object? value, OBJECT_TYPE kind) => Assert.Equal(kind, OBJ_TYPE_OF(value));

    [Fact]
    public void Things_of_the_scene_have_kinds()
    {
        var sceneObject = new SceneObject("thing");
        Assert.Equal((OBJECT_TYPE.SceneObj, OBJECT_TYPE.EngineObject),
            (OBJ_TYPE_OF(sceneObject), OBJ_TYPE_OF(sceneObject.AddComponent<ErrorLog>())));
        Assert.Equal((typeof(SceneObject), null), (GetObjectType(sceneObject), GetObjectType(null)));
        Assert.Equal((typeof(float), null), (GetObjectTypeByName("Single"), GetObjectTypeByName("Null")));
    }

    [Theory]
    [InlineData("a/b.PNG", typeof(Texture))]
    [InlineData("a/b.ogg", typeof(SoundClip))]
    [InlineData("a/b", typeof(object))]
    public void An_extension_tells_what_a_file_holds(string path, Type type) => Assert.Equal(type, GetAssetTypeByPath(path));

    [Fact]
    public void The_last_entry_that_fits_is_found_first()
    {
        var list = new SortedList<int, string> { [1] = "one", [2] = "two", [3] = "three" };
        Assert.Equal("three", Find(list, value => value.StartsWith('t')));
        Assert.Equal(["three", "two"], FindAll(list, value => value.StartsWith('t')));
        Assert.Null(FindAll(list, value => value.Length == 0));
    }
}
