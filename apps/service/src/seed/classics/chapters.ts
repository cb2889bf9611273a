// The first three chapters of the first volume, retold in shorter sentences.
// A line is a sentence, then its reference translation and a note, if it has them; an empty line ends a paragraph.

const CYCLONE = `
Dorothy lived in the midst of the great Kansas prairies, with Uncle Henry, who was a farmer, and Aunt Em, who was the farmer's wife.|多萝西和亨利叔叔、爱姆婶婶住在堪萨斯大草原的中部，叔叔是个农夫，婶婶是农夫的妻子。|<b>in the midst of</b>：在……当中，比 in the middle of 更有书面色彩。
Their house was small, for the lumber to build it had to be carried by wagon many miles.|他们的房子很小，因为盖房子的木料得用马车从很远的地方运来。|<b>for</b> 在这里是连词，意思是“因为”。
It had only one room, with a stove, a table and two beds.|房子只有一个房间，里面有一个炉子、一张桌子和两张床。
Under the floor there was a small, dark hole called the cyclone cellar.|地板下面有一个又小又黑的洞，叫作旋风地窖。
The family could hide there when a great storm came.|大风暴来的时候，一家人可以躲在那里。

From the door Dorothy could see nothing but gray prairie.|从门口望出去，多萝西只能看见灰色的草原。|<b>nothing but</b>：除了……什么也没有，也就是“只有”。
There was not a tree or a house in sight.|放眼望去，没有一棵树，也没有一座房子。
The sun had baked the land until it cracked.|太阳把土地烤得裂开了。
Even the grass was no longer green.|连草也不再是绿色的了。
The house had once been painted, but the rain had washed the paint away.|房子曾经刷过漆，可是雨水把漆冲掉了。

Aunt Em had been young and pretty when she first came.|爱姆婶婶刚来的时候又年轻又漂亮。
The sun and the wind had changed her, too.|太阳和风也改变了她。
Now she was thin, and she never smiled.|如今她很瘦，而且从来不笑。
Uncle Henry worked hard from morning till night and seldom spoke.|亨利叔叔从早到晚辛苦干活，很少说话。

It was Toto who made Dorothy laugh.|让多萝西笑起来的是托托。|<b>It was … who …</b> 是强调句，被强调的是 Toto。
He was a little black dog with long, silky hair.|他是一只小黑狗，长着丝一样的长毛。
His small eyes shone happily on both sides of his funny nose.|他的小眼睛在滑稽的鼻子两边快活地闪着光。
Dorothy played with him all day and loved him dearly.|多萝西整天和他一起玩，非常爱他。

Today, however, they were not playing.|可是今天，他们没有在玩。
Uncle Henry sat on the doorstep and looked anxiously at the sky.|亨利叔叔坐在门口的台阶上，焦急地望着天空。
It was even grayer than usual.|天空比平时还要灰。
From the north came the low cry of the wind.|从北方传来了风的低吼。|这是倒装句，主语是 <b>the low cry of the wind</b>。
Then they heard a sharp whistle from the south.|接着他们听见南方传来尖厉的呼啸声。
Suddenly Uncle Henry stood up.|亨利叔叔突然站了起来。
"A cyclone is coming, Em!" he called, and he ran to look after the cows and horses.|“旋风要来了，爱姆！”他喊着，跑去照看牛和马。

Aunt Em dropped her work and came to the door.|爱姆婶婶丢下手里的活，来到门口。
One look told her that the danger was near.|她只看了一眼，就知道危险近了。
"Quick, Dorothy, run for the cellar!" she screamed.|“快，多萝西，往地窖跑！”她尖叫道。
But Toto jumped out of the girl's arms and hid under the bed.|可是托托从女孩怀里跳出来，躲到了床底下。
Aunt Em opened the trap door and climbed down the ladder.|爱姆婶婶打开地板上的活门，顺着梯子爬了下去。
Dorothy caught Toto at last and started to follow her.|多萝西终于抓住了托托，正要跟着她下去。
The house shook so hard that she fell to the floor.|房子摇晃得那么厉害，她摔倒在了地板上。

Then a strange thing happened.|接着发生了一件奇怪的事。
The house turned around two or three times and rose slowly into the air.|房子转了两三圈，慢慢升到了空中。
Dorothy felt as if she were going up in a balloon.|多萝西觉得自己好像正坐着气球往上升。|<b>as if</b> 后面用 were，表示说的不是真事。
The wind carried the house for miles, as easily as you could carry a feather.|风带着房子飞了好多英里，就像你拿一根羽毛那样轻松。

It was very dark, and the wind howled all around her.|天很黑，风在她四周呼啸。
Toto did not like it at all.|托托一点也不喜欢这样。
He ran about the room, barking loudly.|他满屋子乱跑，大声叫着。
Once he got too near the open trap door and fell in.|有一次他离敞开的活门太近，掉了进去。
At first Dorothy thought that she had lost him.|起初多萝西以为自己失去他了。
Then she saw one of his ears, for the air was holding him up.|随后她看见了他的一只耳朵，原来气流正托着他。
She pulled him back into the room and closed the door.|她把他拉回屋里，关上了门。

Hour after hour passed, and slowly Dorothy got over her fear.|一个又一个小时过去了，多萝西渐渐不再害怕。|<b>get over</b>：克服，从……中缓过来。
Since nothing terrible happened, she decided to wait calmly.|既然没有发生可怕的事，她决定静静地等着。
At last she crawled to her bed, and Toto lay down beside her.|最后她爬到自己的床上，托托在她身边躺了下来。
In spite of the noise, she soon fell fast asleep.|尽管声音很吵，她还是很快就睡熟了。|<b>fast asleep</b> 是“睡得很熟”，这里的 fast 与快慢无关。
`

const COUNCIL = `
Dorothy was woken by a sudden shock.|多萝西被一阵突然的震动惊醒了。
If she had not been lying on the soft bed, she might have been hurt.|要不是躺在柔软的床上，她可能已经受伤了。|<b>If … had not been …, … might have been …</b> 假设的是与过去事实相反的情况。
Toto put his cold little nose against her face.|托托把冰凉的小鼻子贴在她的脸上。
The house was not moving any more, and sunshine filled the room.|房子不再动了，阳光洒满了房间。
She jumped out of bed and ran to open the door.|她跳下床，跑去开门。

The cyclone had set the house down in a wonderful country.|旋风把房子放在了一个奇妙的国度里。
Tall trees were heavy with sweet fruit.|高大的树上挂满了香甜的果子。
Flowers grew everywhere, and bright birds sang in the bushes.|到处开着花，鲜艳的鸟儿在灌木丛里唱歌。
Not far away, a little brook ran between green banks.|不远处，一条小溪在绿色的两岸之间流淌。
She had never seen anything so beautiful.|她从来没有见过这么美的景色。

While she stood there, four strange people came towards her.|她正站在那里，四个奇怪的人朝她走来。
They were about as tall as Dorothy, although they looked much older.|他们和多萝西差不多高，不过看上去年纪大得多。
All of them wore pointed hats with little bells.|他们都戴着挂有小铃铛的尖帽子。
The three men were dressed in blue, and the woman in white.|三个男人穿着蓝衣服，那个女人穿着白衣服。|the woman 后面省去了 <b>was dressed</b>。
The little old woman walked up to Dorothy and bowed low.|那位矮小的老婆婆走到多萝西面前，深深地鞠了一躬。

"Welcome to the land of the Munchkins," she said.|“欢迎来到芒奇金人的国土。”她说。
"We thank you for killing the Wicked Witch of the East and setting these people free."|“感谢你杀死了东方恶女巫，让这些人获得了自由。”|<b>set sb free</b>：使某人获得自由。
Dorothy listened in wonder.|多萝西惊奇地听着。
"There must be some mistake, because I have not killed anything," she answered.|“一定是弄错了，因为我什么也没有杀过。”她回答说。
"Your house did, and that is the same thing," laughed the woman.|“是你的房子干的，那是一回事。”老婆婆笑着说。
She pointed to two feet in silver shoes under the corner of the house.|她指了指屋角下面两只穿着银鞋的脚。
"Oh, dear, what shall we do?" cried Dorothy.|“哎呀，我们该怎么办？”多萝西叫道。
"There is nothing to be done," said the woman calmly.|“没有什么可做的了。”老婆婆平静地说。
"She made the Munchkins work for her night and day."|“她逼着芒奇金人没日没夜地为她干活。”|<b>make sb do</b>：迫使某人做某事，do 前不加 to。
"Now they are free, and they will always thank you."|“现在他们自由了，会永远感谢你。”

"Who are you?" asked Dorothy.|“您是谁？”多萝西问。
"I am the Witch of the North, and I am their friend."|“我是北方女巫，是他们的朋友。”
"But I thought all witches were wicked," said the girl.|“可我还以为所有的女巫都是坏的呢。”女孩说。|<b>I thought</b> 常表示“我原以为”，而事实并非如此。
"Oh, no, those who live in the North and the South are good."|“哦，不，住在北方和南方的女巫是好的。”
"Now only one wicked witch is left, and she lives in the West."|“现在只剩下一个恶女巫了，她住在西方。”

Just then the Munchkins gave a loud shout.|就在这时，芒奇金人大叫了一声。
The feet had disappeared, and nothing was left but the shoes.|那双脚消失了，只剩下了鞋子。
The Witch of the North picked them up and handed them to Dorothy.|北方女巫把鞋捡起来，递给了多萝西。
"There is some magic in them, but we never knew what it was," said a Munchkin.|“鞋里有某种魔力，可我们一直不知道是什么。”一个芒奇金人说。

"My aunt and uncle will be worried about me," said Dorothy.|“我的婶婶和叔叔会担心我的。”多萝西说。
"Can you help me find my way home?"|“你们能帮我找到回家的路吗？”
They looked at one another and shook their heads.|他们互相看了看，摇了摇头。
A great desert lay all around the Land of Oz, and nobody could cross it.|奥兹国四周是一片大沙漠，没有人能穿过去。
Dorothy began to cry, for she felt lonely among these strangers.|多萝西哭了起来，因为在这些陌生人中间她感到孤单。

The old woman took off her cap and balanced it on her nose.|老婆婆摘下帽子，把它顶在鼻子上。
When she had counted to three, the cap changed into a slate.|她数到三，帽子就变成了一块石板。
The words on it told Dorothy to go to the City of Emeralds.|上面的字叫多萝西到翡翠城去。
"Perhaps Oz, the Great Wizard, will help you."|“也许伟大的魔法师奥兹会帮助你。”
"How can I get there?" asked Dorothy.|“我怎样才能到那里呢？”多萝西问。
"You must walk, and it is a long journey."|“你得走着去，路途很遥远。”
"The road is paved with yellow bricks, so you cannot miss it."|“那条路是用黄砖铺的，所以你不会走错。”|<b>you cannot miss it</b> 是指路时的常用语：你一定找得到。

She kissed Dorothy gently on the forehead, and her lips left a shining mark.|她轻轻吻了吻多萝西的额头，嘴唇留下了一个闪亮的印记。
"No one will dare to hurt a person whom I have kissed," she said.|“没有人敢伤害我吻过的人。”她说。
Then she turned three times on her left heel and was gone.|然后她用左脚跟转了三圈，就不见了。
Toto barked in surprise, but Dorothy had expected a witch to leave in just that way.|托托吃惊地叫起来，多萝西却早就料到女巫会这样离开。
`

const SCARECROW = `
When Dorothy was left alone, she began to feel hungry.
She went to the cupboard and cut herself some bread.
She spread it with butter and gave a piece to Toto.
Then she took a pail down to the brook and filled it with clear water.
Toto ran over to the trees and barked at the birds.
Dorothy went to get him and saw fruit hanging from the branches.
It was just what she wanted for breakfast.

After the meal she got ready for the journey.
She had only one other dress, but luckily it was clean.
It had white and blue checks, a little faded from washing.
She washed herself carefully and put it on.
She tied her pink bonnet on her head.
Next she filled a basket with bread and laid a white cloth over it.
Looking down, she noticed how old her shoes were.
"They will never do for a long journey, Toto," she said.
Toto wagged his tail to show that he understood.
At that moment she saw the silver shoes on the table.
"I wonder if they will fit me," she said.
They fitted as well as if they had been made for her.

"Come along, Toto," she said, picking up her basket.
"We will ask the Great Oz how to get back to Kansas."
She locked the door and put the key in her pocket.
There were several roads nearby.
It did not take her long to find the yellow one.
Her silver shoes rang on the hard bricks.
The sun was bright, and the birds sang sweetly.
She did not feel nearly as unhappy as you might think.

The country around her was very pretty.
Neat blue fences stood on both sides of the road.
Behind them lay fields of grain and vegetables.
The Munchkins were clearly good farmers.
Now and then she passed a round house with a dome for a roof.
Every house was blue, for that was the favorite color in the East.
People came out and bowed as she went by.
They all knew who had set them free.

Towards evening Dorothy grew tired.
She began to wonder where she would spend the night.
Then she came to a house that was larger than the rest.
Men and women were dancing on the grass in front of it.
Five little fiddlers played as loudly as they could.
A big table was loaded with fruit, nuts, pies and cakes.
The people greeted her kindly and invited her to supper.
This was the home of Boq, one of the richest Munchkins.
His friends had come to celebrate their freedom.

"You must have great magic," said Boq, looking at her shoes.
"Besides, there is white in your dress, and only witches wear white."
Dorothy did not know what to say.
She knew very well that she was only an ordinary girl.
That night she slept in a bed with blue sheets.
Toto curled up on the blue rug beside her.
In the morning a Munchkin baby pulled his tail and laughed.
Nobody there had ever seen a dog before.
"How far is it to the Emerald City?" the girl asked.
"I do not know, for I have never been there," answered Boq.
"It will take you many days, and some places on the way are dangerous."
This worried Dorothy a little.
But only Oz could help her, so she bravely decided not to turn back.

She said goodbye to her friends and set off again.
After several miles she climbed onto a fence to rest.
Beyond the fence was a great field of corn.
A Scarecrow had been put high on a pole to keep the birds away.
His head was a small sack stuffed with straw.
Someone had painted eyes, a nose and a mouth on it.
He wore a pointed hat, a faded blue suit and a pair of old boots.
While Dorothy was looking at him, one of his eyes slowly winked.
She thought that she must be mistaken.
The scarecrows in Kansas never winked.
But then he nodded to her in a friendly way.
She climbed down and walked up to him.

"Good day," said the Scarecrow in a rough voice.
"Did you speak?" asked the girl.
"Certainly, and how do you do?"
"I am pretty well, thank you," Dorothy replied politely.
"I am not, for it is very dull to stay up here night and day."
"Can't you get down?"
"No, because this pole is stuck up my back."
Dorothy reached up with both arms and lifted him off.
Being made of straw, he was quite light.
"Thank you very much," he said.
"I feel like a new man."

He stretched himself and asked where she was going.
She told him about the Emerald City and the Great Oz.
"Who is Oz?" he asked.
"Why, don't you know?"
"I don't know anything, for I have no brains at all," he answered sadly.
"I am very sorry for you," said Dorothy.
"Do you think Oz would give me some if I went with you?"
"I cannot tell, but you may come if you like."
"If he says no, you will be no worse off than you are now."
"That is true," said the Scarecrow.
"I don't mind being stuffed, because I cannot get hurt."
"But I do not want people to call me a fool."
"I understand how you feel, and I will ask Oz to do all he can."

Dorothy helped him over the fence, and they started along the road.
At first Toto did not like their new companion.
He sniffed at the straw as if there might be rats in it.
"Don't mind Toto," said Dorothy.
"He never bites."
"Oh, I am not afraid, for he cannot hurt straw."
"Let me carry that basket for you, since I never get tired."
They walked on side by side.
"I will tell you a secret," the Scarecrow went on.
"There is only one thing in the world that I am afraid of."
"Is it the farmer who made you?" asked Dorothy.
"No," he answered, "it is a lighted match."
`

export interface NovelSentence {
  index: number
  paragraphIndex: number
  en: string
  zh?: string
  note?: string
}

function sentencesOf(text: string): NovelSentence[] {
  return text
    .trim()
    .split('\n\n')
    .flatMap((paragraph, at) => paragraph.split('\n').map((line) => ({ line, paragraphIndex: at + 1 })))
    .map(({ line, paragraphIndex }, at) => {
      const [en, zh, note] = line.split('|')
      return { index: at + 1, paragraphIndex, en, zh, note }
    })
}

export const NOVEL_CHAPTERS = [
  ['旋风', 'The Cyclone', CYCLONE],
  ['与芒奇金人会面', 'The Council with the Munchkins', COUNCIL],
  ['多萝西救了稻草人', 'How Dorothy Saved the Scarecrow', SCARECROW],
].map(([titleZh, titleEn, text], at) => ({
  index: at + 1,
  titleZh: `${titleZh}（改写）`,
  titleEn: `${titleEn} (retold)`,
  sentences: sentencesOf(text),
}))
