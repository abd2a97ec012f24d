/*
 * Checks two ways of reusing objects: PoolHelper, which spawns nodes into a scene from a factory,
 * and Pool, which hands out numbered objects and can be limited in size. The tests take and return
 * objects in a chosen order and then look at which instance comes back, and whether it still
 * exists.
 */
namespace Slot.Tests.Common;

public sealed class EffectPoolTests : StageTest
{
    [Fact]
    public void DelayedDespawn_DoesNotAffectReusedNode()
    {
        var scene = Show(new Node { Children = [new Node { X = 100, Scale = 2 }] });
        var first = PoolHelper.Spawn(Spark, scene);
        PoolHelper.Despawn(first, delay: 1);
        // The node goes back at once while its delayed return is still pending. That old request
        // must not remove the node after it has been spawned again.
        PoolHelper.Despawn(first);
        // The parent lies at 100 with scale 2, yet the node ends up at (10, 20) in the world, so
        // the position given is a world position.
        var second = PoolHelper.Spawn(Spark, new(10, 20, 0), Quaternion.Identity, scene.Children[0]);
        Advance(2);
        Assert.Same(first, second);
        Assert.Equal((true, new Vector2(10, 20)), (second.IsLive, second.WorldPosition));
    }

    [Fact]
    public void DestroyedScene_DestroysItsPooledNodes()
    {
        var scene = Show(new Node());
        var spark = PoolHelper.Spawn(Spark, scene);
        PoolHelper.Despawn(spark);
        scene.Destroy();
        Assert.False(spark.Exists);
        Assert.True(PoolHelper.Spawn(Spark, Show(new Node())).IsLive);
    }

    [Fact]
    public void FixedSizePool_ReusesOldestObjectInUse()
    {
        var pool = Pool.CreatePool(initializeAtAwake: true, autoExpandPool: false, initPoolSize: 2, () => new PooledObject());
        // Nothing is returned, so the third request takes back _0, the one handed out longest ago.
        Assert.Equal(["_0", "_1", "_0", "_1"], Enumerable.Range(0, 4).Select(_ => pool.GetPooledObject()!.Name));
    }

    [Fact]
    public void Pool_RejectsSecondReturnAndDestroysSurplusObjects()
    {
        var pool = Pool.CreatePool(initializeAtAwake: false, autoExpandPool: true, initPoolSize: 0, () => new PooledObject(), maxPoolSize: 2);
        PooledObject[] taken = [pool.GetPooledObject()!, pool.GetPooledObject()!, pool.GetPooledObject()!];
        taken[0].ReturnToPool();
        // The second return is refused with a logged error. Accepting it would put the same object
        // in the pool twice.
        taken[0].ReturnToPool();
        // The pool holds two, so _0 and _1 fill it and _2 is destroyed.
        pool.ReturnAllToPool();
        Assert.Equal("Something went wrong! _0 isn't in activeObjects", Assert.Single(Headless.LoggedLines).Text);
        Assert.False(taken[2].Exists);
        Assert.Equal(taken[..2], [pool.GetPooledObject()!, pool.GetPooledObject()!]);
    }

    private static Node Spark() => new();
}
