/*
 * Passes whenever the test project compiles and the runner finds its tests.
 */
namespace Shogi.Rules.Tests;
public class BuildTests { [Fact] public void Runs() => Assert.True(true); }
