/*
 * Checks that Film.Read turns lines of text into scenes, and that FilmPlayer plays them, reports
 * the end once and can be skipped. Film time is stepped with Seconds, so the checks follow from
 * the lengths in the script.
 */
using Engine;
using Engine.Ui;
using Game.Services;

namespace Windows.Tests;

public sealed class FilmTests : WindowTest
{
    [Fact]
    public void A_film_moves_its_pictures_and_ends_with_its_last_scene_or_when_it_is_skipped()
    {
        var film = Film.Read(["# remark", "", "scene 2", "  islet at=0,0 to=100,50 width=60 show=0,1", "scene 1 say=x", "  islet cover"]);
        var ends = 0;
        var player = new SceneObject("film", new RectTransform()).AddComponent<FilmPlayer>();
        player.Ended = () => ends++;
        player.Play(film);
        // The first scene lasts 2 seconds, but its picture has arrived by 1.2 because show=0,1
        // ends its movement at 1. Both scenes together take 3.
        Seconds(1.2);
        Assert.Equal(new System.Numerics.Vector2(100, 50),
            ((RectTransform)player.SceneObject.Find("Scene/islet")!.Transform).AnchoredPosition);
        Seconds(1);
        Assert.True(player.IsPlaying);
        Seconds(1);
        Assert.Equal((false, 1), (player.IsPlaying, ends));

        player.Play(film);
        player.Next();
        player.Next();
        Assert.Equal((false, 2), (player.IsPlaying, ends));
        // Stopping a film that is already over must not report its end again.
        player.Stop();
        Assert.Equal(2, ends);
    }

    [Theory]
    [InlineData("1: a film begins with a scene", "islet at=0,0")]
    [InlineData("1: a number is missing", "scene")]
    [InlineData("2: 'x' is no number", "scene 1", "islet at=x,0")]
    [InlineData("3: nobody knows 'att=1'", "scene 1", "", "islet att=1")]
    public void A_fault_in_a_film_names_its_line(string told, params string[] lines) =>
        Assert.Equal(told, Assert.Throws<FormatException>(() => Film.Read(lines)).Message);
}
